import { splitCosts, splitNum } from '../../config/split';
import { batchExchange } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { allAtOnce, BatchAlert } from './BatchAlert';

/** Asks how often something is exchanged. */
export class BatchItemExchangeAlert extends BatchAlert {
  protected get heading(): string {
    return '兑换';
  }
  private get entry() {
    return batchExchange.toldTo(this)[0]!;
  }

  override refr(): void {
    super.refr();
    const row = cm.change[this.entry.cfgId];
    if (!row) return;
    const [itemId = 0, count] = splitNum(row.reward);
    const times = splitCosts(row.costid).map(([cost, needed]) => Math.floor(gd.bag.getCount(cost, true) / needed));
    this.showItem(itemId, count);
    this.offer(Math.max(0, Math.min((row.limit ?? 0) - this.entry.changeCount, ...times)), allAtOnce(itemId));
  }

  /** The zone knows only single exchanges. */
  protected confirm(count: number): void {
    for (let i = 0; i < count; i++) ActivityModel.ins().send127(this.entry.cfgId);
    this.closeUI();
  }
}
