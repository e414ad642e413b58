import { Long } from '../../net/Long';
import { DecomposeModel } from '../../net/modules/DecomposeModel';
import type { BagData } from '../BagData';

/** One stack, all of a type, or a number of a stack. */
const Mode = { one: 1, all: 2, counted: 3 } as const;
const RESOLVED = 772;

/** Taking items apart. The zone answers with the change of the bag alone. */
export const resolve = {
  resolveStack(type: number, itemId: number, lid: Long, count?: number): void {
    this.resolving = { lid: lid.toString(), count: this.bagDic[lid.toString()]?.count };
    DecomposeModel.ins().send1(count === undefined ? Mode.one : Mode.counted, type, itemId, lid, count ?? 0, false);
  },
  resolveAll(type: number): void {
    DecomposeModel.ins().send1(Mode.all, type, 0, Long.Zero, 0, false);
  },
  /** The bag changed: tells when it was the stack that was to be taken apart. */
  checkResolved(): void {
    if (!this.resolving || this.bagDic[this.resolving.lid]?.count === this.resolving.count) return;
    this.resolving = null;
    this.sendNotif(RESOLVED);
  },
} satisfies ThisType<BagData>;
