import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { mStage, tips } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { DisplayObject, Point } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import type { List } from '../../engine/List';
import { EquipModel } from '../../net/modules/EquipModel';
import { Logic } from '../../util/Logic';
import { actsAtOnce, DoubleTap } from '../DoubleTap';
import { DragManager } from '../DragManager';
import type { UIBase } from '../UIBase';
import { cellEdges } from './BagEquipRender';
import { OWN_WORN, type SlotRecord } from './EquipItemRender';
import { iconOf } from './itemTip';
import { pieceAt, slotRecord } from './wornPieces';

const CLOTHES = 5;
/** The title is a worn thing that can't be taken off here. */
const TITLE = 403;
const OWN = 2;
const OTHERS = 4;
/** Pieces on one head: what is shown beside the first one's tooltip. */
const HEAD = { helmet: 4, veil: 406, hat: 414 };

/**
 * What taps and drags on worn items do, on every page that shows them: a second tap takes off, a single one tells about the
 * item. Those of another player only tell.
 */
export class WornTaps {
  private readonly taps: DoubleTap;

  constructor(private readonly page: UIBase) {
    this.taps = new DoubleTap(page);
  }

  /** Acts for the cells of lists. */
  onLists(...lists: readonly List<SlotRecord>[]): void {
    for (const list of lists) {
      list.selectable = false;
      this.page.listen(list, 'itemTap', ({ item }) => this.tap(item));
    }
  }

  /** Acts for a place over the figure; `itemOf` gives its piece, or the one that a finger picks up. Some pieces stay where they are. */
  onPlace(place: Group, itemOf: (dragged: boolean) => SlotRecord | undefined, stays = false): void {
    place.touchArea = true;
    this.page.listen(place, 'tap', () => this.tap(itemOf(false)));
    if (!stays) this.page.listen(place, 'begin', () => this.drag(itemOf(true), place));
    if (!Capability.mobileUI) {
      this.page.listen(place, 'over', ({ stageX, stageY }) => {
        const item = itemOf(false);
        if (item && !DragManager.instance._touchStatus) tellOfWorn(item, { x: stageX, y: stageY });
      });
      this.page.listen(place, 'out', () => tips.closeTip());
    }
  }

  tap(item: SlotRecord | undefined): void {
    if (!item?.config) return;
    if (item.from !== OWN_WORN) return tellOfWorn(item);
    if (!item.lid) return;
    const at = { x: mStage.touches.x, y: mStage.touches.y };
    this.taps.either(
      item.lid.toString(),
      () => takeOff(item),
      () => Capability.mobileUI && tellOfWorn(item, at),
      actsAtOnce(),
    );
  }

  /** Lets an own item be dragged out. */
  private drag(item: SlotRecord | undefined, source: DisplayObject): void {
    if (!item?.config || !item.lid || item.from !== OWN_WORN) return;
    const { itemId = 0, lid, index, heroType, config } = item;
    DragManager.instance.on(source, { type: 2, id: itemId, lid, count: 1, index, heroType }, OWN_WORN, iconOf(config), false);
  }
}

function takeOff({ index = 0 }: SlotRecord): void {
  if (index !== TITLE && !(js_gameVars.WXGS && index === CLOTHES)) EquipModel.ins().send3(index);
}

/** The tooltip of a worn item, where the finger is; what else sits on the head stands beside it. */
export function tellOfWorn(item: SlotRecord, { x, y }: Point = mStage.touches): void {
  if (!item.config) return;
  const edges = cellEdges(x, y);
  const { from = OWN_WORN } = item;
  const mode = from === OWN_WORN ? OWN : OTHERS;
  const slot = item.config?.[Item.slot];
  const beside = slot === HEAD.helmet ? [HEAD.veil, HEAD.hat] : slot === HEAD.veil ? [HEAD.hat] : [];
  const shown = [item, ...beside.filter(one => pieceAt(one, from)?.itemId).map(one => slotRecord(one, from))];
  for (const [at, one] of shown.entries()) tips.showTips(0, { ...Logic.getEquipCopy(one, x, y), edges }, mode, x, y, at + 1);
}
