import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { Long } from '../../net/Long';
import type { CellRecord } from '../../ui/item/CellRecord';
import { batchUse } from '../doors';
import { PACK } from '../store/use';
import { BatchAlert } from './BatchAlert';

/** Items of which the whole stack is offered, as with packs. */
const WHOLE = { first: 620003001, last: 620003003 };

/** Asks how many of a stack to use. */
export class BatchItemUseAlert extends BatchAlert {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.bag, {
      items: () => {
        const { held } = this;
        if (held !== this.count) this.setStack(held);
      },
    });
  }

  protected get heading(): string {
    return '使用';
  }
  private count = 0;

  private get bagItem(): CellRecord {
    return batchUse.neededBy(this);
  }

  /** Windows beside the bag name no stack: all of the item count. */
  private get held(): number {
    const { lid, itemId = 0 } = this.bagItem;
    return lid ? (gd.bag.bagDic[lid.toString()]?.count ?? 0) : gd.bag.getCount(itemId);
  }

  override refr(): void {
    this.showItem(this.bagItem.itemId!);
    this.setStack(this.bagItem.count ?? 0);
  }

  private setStack(count: number): void {
    const { itemId = 0 } = this.bagItem;
    this.count = count;
    this.offer(count, cm.item[itemId]?.[Item.useType] === PACK || (itemId >= WHOLE.first && itemId <= WHOLE.last));
  }

  protected confirm(count: number): void {
    const { itemId = 0, lid = Long.Zero } = this.bagItem;
    gd.bag.sendReqUseItem(count, itemId, 0, lid);
    this.closeUI();
  }
}
