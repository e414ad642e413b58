import { batchExchange } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { BoxUtil } from '../../util/BoxUtil';
import { allAtOnce, BatchAlert } from './BatchAlert';

/** Asks how often something is exchanged. */
export class BatchItemExchangeAlert extends BatchAlert {
  protected get heading(): string {
    return '兑换';
  }
  private get entry() {
    return batchExchange.neededBy(this);
  }

  override refr(): void {
    super.refr();
    const row = cm.change[this.entry.cfgId];
    if (!row) return;
    const [{ itemId, count } = { itemId: 0, count: 0 }] = BoxUtil.getItemOrBox(row.reward);
    // Pieces that were worked on are never given away.
    const heldOf = (cost: number) => gd.bag.getCount(cost, true, false, true, false);
    const times = BoxUtil.getItemOrBox(row.costid).map(({ itemId: cost, count: needed = 1 }) => Math.floor(heldOf(cost) / needed));
    this.showItem(itemId, count);
    this.offer(Math.max(0, Math.min((row.limit ?? 0) - this.entry.changeCount, ...times)), allAtOnce(itemId));
  }

  /** The zone knows only single exchanges. */
  protected confirm(count: number): void {
    for (let i = 0; i < count; i++) ActivityModel.ins().send127(this.entry.cfgId);
    this.closeUI();
  }
}
