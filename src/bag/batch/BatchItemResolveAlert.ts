import { gd } from '../../core/live';
import { Long } from '../../net/Long';
import type { CellRecord } from '../../ui/item/CellRecord';
import { batchResolve } from '../doors';
import { allAtOnce, BatchAlert } from './BatchAlert';

/** Asks how many of a stack to take apart. */
export class BatchItemResolveAlert extends BatchAlert {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.bag, { resolved: this.closeUI });
  }

  protected get heading(): string {
    return '分解';
  }
  private get stack(): CellRecord {
    return batchResolve.neededBy(this);
  }

  override refr(): void {
    const { itemId = 0, count = 0 } = this.stack;
    this.showItem(itemId);
    this.offer(count, allAtOnce(itemId));
  }

  protected confirm(count: number): void {
    const { itemId = 0, lid = Long.Zero } = this.stack;
    const [, way = 0] = batchResolve.toldTo(this);
    gd.bag.resolveStack(way, itemId, lid, count);
  }
}
