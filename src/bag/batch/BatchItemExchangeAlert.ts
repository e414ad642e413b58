import { batchExchange } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { heldToGive } from '../../ui/item/held';
import { BoxUtil } from '../../util/BoxUtil';
import { allAtOnce, BatchAlert } from './BatchAlert';

/** Asks how often something is exchanged. */
export class BatchItemExchangeAlert extends BatchAlert {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.bag, { items: () => this.follow(this.times) });
  }

  protected get heading(): string {
    return '兑换';
  }
  private get entry() {
    return batchExchange.neededBy(this);
  }

  override refr(): void {
    const row = cm.change[this.entry.cfgId];
    if (!row) return;
    const [{ itemId, count } = { itemId: 0, count: 0 }] = BoxUtil.getItemOrBox(row.reward);
    this.showItem(itemId, count);
    this.offer(this.times, allAtOnce(itemId));
  }
  /** How often the exchange can be made. */
  private get times(): number {
    const { cfgId, changeCount } = this.entry;
    const row = cm.change[cfgId];
    const times = BoxUtil.getItemOrBox(row?.costid).map(({ itemId: cost, count: needed = 1 }) => Math.floor(heldToGive(cost) / needed));
    return Math.max(0, Math.min((row?.limit ?? 0) - changeCount, ...times));
  }

  /** The zone knows only single exchanges. */
  protected confirm(count: number): void {
    for (let i = 0; i < count; i++) ActivityModel.ins().send127(this.entry.cfgId);
    this.closeUI();
  }
}
