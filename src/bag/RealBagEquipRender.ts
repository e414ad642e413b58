import { BigType, Item, type ItemRow } from '../config/item';
import { cm, gd } from '../core/live';
import { stopTweens, tween } from '../engine/tween';
import { DragManager } from '../ui/DragManager';
import { BagEquipRender } from '../ui/item/BagEquipRender';
import type { CellRecord } from '../ui/item/CellRecord';
import { iconOf } from '../ui/item/itemTip';
import { CommonUtils } from '../util/CommonUtils';
import { DateUtil } from '../util/DateUtil';
import { Logic } from '../util/Logic';

/** A cell of the bag or the warehouse: also free, locked, or taken by the quick bar. */
export interface BagRecord extends CellRecord {
  /** The player doesn't have this cell yet. */
  bagSuo?: boolean;
  handItem?: boolean;
  addHero?: boolean;
  time?: number;
}

/** Origins whose cells can be dragged: the bag, the warehouse, the own offer in a trade and the like. */
const DRAGGED = [1, 2, 3, 6, 37, 43];
const WAREHOUSE = 2;
const BETTER = 'c_bg17';
const NOT_BETTER = 'c_bg18';

/** The arrow of a piece: better than what is worn, or one of a suit; none for the others. */
function arrow(record: BagRecord, row: ItemRow): string | null {
  const kept = row[Item.keepCondition];
  const isBetter = row[Item.bigType] === BigType.trigram ? gd.gossip.judgePower(record) : !!CommonUtils.gainNow(record);
  if (isBetter || (row[Item.bigType] === BigType.item && kept && Logic.checkCondition(kept))) return BETTER;
  return CommonUtils.judgeSuit(record) ? NOT_BETTER : null;
}

/** A cell that can be dragged and that tells what is better than the worn piece. */
export class RealBagEquipRender extends BagEquipRender {
  /** A page of the bag has a fixed number of places; a finger on them carries a piece instead of scrolling. */
  override get comesInNumbers(): boolean {
    return false;
  }

  protected override dataChanged(): void {
    super.dataChanged();
    stopTweens(this.mainGroup);
    this.mainGroup.alpha = 1;
    const data = this.data as BagRecord | undefined;
    if (!data || data.isNull) return;
    if (data.bagSuo) this.bgImg.source = 'storageSuo';
    else if (data.handItem) this.text('taken', '快捷栏\n已占用', 9, 14, '#9AA7A3');
    const row = data.config;
    if (!row) return;
    if (data.from !== WAREHOUSE && this.isNeverLost(data.itemId!)) this.text('kept', '无损', 3, 3, '#62E06A');
    this.powerChange.source = arrow(data, row);
    if (gd.bag.checkIsCostByItemId(data.itemId!)) tween(this.mainGroup).to({ alpha: 0.4 }, 120).to({ alpha: 1 }, 180);
  }

  /** A buff keeps the item from being lost. */
  private isNeverLost(itemId: number): boolean {
    const end = gd.player.lwBuffStaticByItemid?.[itemId]?.endTime;
    return end === -1 || (end ?? 0) > DateUtil.serverNow() / 1000;
  }

  canDragFrom(): boolean {
    return DRAGGED.includes(this.data?.from ?? 0);
  }

  protected override touchDown(): void {
    this.drag();
  }
  private drag(): void {
    const { data } = this;
    if (!data?.config || !this.canDragFrom()) return;
    const { itemId = 0, lid, count, index = 0 } = data;
    const record = { type: 2, id: itemId, lid, count, index, heroType: data.heroType } as const;
    DragManager.instance.on(this, record, data.from ?? 0, iconOf(data.config), false);
  }
}

/** The record of a stack as the bag and the warehouse show it. */
export const stackRecord = (entry: object & { itemId: number }, from: number): BagRecord => ({
  ...(entry as BagRecord),
  config: cm.item[entry.itemId],
  from,
  hidebg: false,
  showRed: true,
  showeff: true,
});
