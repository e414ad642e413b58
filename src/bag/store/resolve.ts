import { Long } from '../../net/Long';
import { DecomposeModel } from '../../net/modules/DecomposeModel';
import type { BagData } from '../BagData';

/** One stack, all of a type, or a number of a stack. */
const Mode = { one: 1, all: 2, counted: 3 } as const;

/** Taking items apart. The zone answers with the change of the bag alone. */
export const resolve = {
  resolveStack(type: number, itemId: number, lid: Long, count?: number): void {
    this.resolving = { [lid.toString()]: this.bagDic[lid.toString()]?.count };
    DecomposeModel.ins().send1(count === undefined ? Mode.one : Mode.counted, type, itemId, lid, count ?? 0, false);
  },
  resolveAll(type: number): void {
    const stacks = Object.entries(this.bagDic).filter(([, { itemId }]) => this.newResolve[itemId] === type);
    this.resolving = Object.fromEntries(stacks.map(([lid, { count }]) => [lid, count]));
    DecomposeModel.ins().send1(Mode.all, type, 0, Long.Zero, 0, false);
  },
  /** The bag changed: tells when it was a stack that was to be taken apart. */
  checkResolved(): void {
    if (Object.entries(this.resolving).every(([lid, count]) => this.bagDic[lid]?.count === count)) return;
    this.resolving = {};
    this.tell('resolved');
  },
} satisfies ThisType<BagData>;
