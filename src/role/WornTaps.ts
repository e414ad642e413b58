import { Item } from '../config/item';
import { Capability } from '../core/Capability';
import { gd, mStage, tips } from '../core/live';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { EquipModel } from '../net/modules/EquipModel';
import { DragManager } from '../ui/DragManager';
import { cellEdges } from '../ui/item/BagEquipRender';
import { OWN_WORN, type SlotRecord } from '../ui/item/EquipItemRender';
import { iconOf } from '../ui/item/itemTip';
import type { UIBase } from '../ui/UIBase';
import { Logic } from '../util/Logic';

const DOUBLE_TAP = 400;
/** The player has chosen that one tap acts. */
const ONE_TAP = 2;
const CLOTHES = 5;
/** The title is a worn thing that can't be taken off here. */
const TITLE = 403;
const OWN = 2;
/** Pieces on one head: what is shown beside the first one's tooltip. */
const HEAD = { helmet: 4, veil: 406, hat: 414 };

/** What taps and drags on worn items do, on every page that shows them: a second tap takes off, a single one tells about the item. */
export class WornTaps {
  private pending = '';
  private timer = 0;

  constructor(private readonly page: UIBase) {}

  /** An item was tapped; `source` is the place over the model that shows it, which a desktop may pick it up from. */
  tap(item: SlotRecord | undefined, source?: DisplayObject): void {
    if (!item?.config || !item.lid) return;
    if (gd.arpgInst.clickType === ONE_TAP) {
      takeOff(item);
      return DragManager.instance.stopEvent();
    }
    const key = item.lid.toString();
    const again = this.pending === key;
    if (!this.pending && DragManager.instance._touchStatus) return;
    clock.cancel(this.timer);
    this.pending = again ? '' : key;
    if (again) return takeOff(item);
    const { x, y } = mStage.touches;
    this.timer = this.page.after(DOUBLE_TAP, () => {
      this.pending = '';
      if (Capability.mobileUI) showWorn(item, x, y);
      else if (source) this.drag(item, source);
    });
  }

  /** Lets an item be dragged out. On a desktop it hangs on the mouse at once. */
  drag(item: SlotRecord | undefined, source: DisplayObject): void {
    if (!item?.config || !item.lid) return;
    const { itemId = 0, lid, index, heroType, config } = item;
    DragManager.instance.on(source, { type: 2, id: itemId, lid, count: 1, index, heroType }, OWN_WORN, iconOf(config));
    if (!Capability.mobileUI) DragManager.instance.begin();
  }
}

function takeOff({ index = 0 }: SlotRecord): void {
  if (index !== TITLE && !(js_gameVars.WXGS && index === CLOTHES)) EquipModel.ins().send3(index);
}

/** The tooltip of a worn item; what else sits on the head stands beside it. */
export function showWorn(item: SlotRecord, x: number, y: number): void {
  const edges = cellEdges(x, y);
  const show = (one: SlotRecord | undefined, place: number) => {
    if (one?.config) tips.showTips(0, { ...Logic.getEquipCopy(one, x, y), edges }, OWN, x, y, place);
  };
  const slot = item.config?.[Item.slot];
  const { equipInfo } = gd.player;
  const veil = slot === HEAD.helmet ? equipInfo[HEAD.veil] : undefined;
  const hat = slot === HEAD.helmet || slot === HEAD.veil ? equipInfo[HEAD.hat] : undefined;
  show(item, 1);
  for (const [at, one] of [veil, hat].filter(one => one?.itemId).entries()) show(one, at + 2);
}
