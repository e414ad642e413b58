import type { Cell, Table } from '../../config/cm';
import { splitCosts } from '../../config/split';
import { Logic } from '../../util/Logic';
import { heldOf } from '../item/held';

/** A level of something that rises level by level: what the step costs and what it asks for. */
export interface Step {
  cost?: Cell;
  condition?: Cell;
}

export type Steps = Table<Step>;

/** Costs taken apart: the same few thousand texts are looked at again and again. */
const known = new Map<Cell, ReturnType<typeof splitCosts>>();

function partsOf(cost: Cell): ReturnType<typeof splitCosts> {
  let parts = known.get(cost);
  if (!parts) known.set(cost, (parts = splitCosts(cost)));
  return parts;
}

/** Whether the player covers a cost "id#count&id#count"; an empty one is never covered. `withBound` also counts the bound form of an item. */
export function covered(cost: Cell, withBound = false): boolean {
  const parts = partsOf(cost);
  return parts.length > 0 && parts.every(([itemId, count]) => heldOf(itemId, withBound) >= count);
}

/** The same where an empty cost is free. */
export const payable = (cost: Cell): boolean => partsOf(cost).length === 0 || covered(cost);

/** Whether the next level can be paid where its cost stands on the row of the present one; behind the last level there is none. */
export const paidHere = (steps: Steps | undefined, level: number, withBound = false): boolean =>
  !!steps?.[level + 1] && covered(steps[level]?.cost, withBound);

/** The row of the next level, when its condition holds. */
export function nextOpen<Row extends Step>(steps: Table<Row> | undefined, level: number): Row | undefined {
  const next = steps?.[level + 1];
  return next && Logic.checkCondition(next.condition) ? next : undefined;
}

/** Whether a test holds for some key of a table, in the order of the keys. */
export const someKey = (table: Table<unknown>, test: (key: number) => unknown): boolean =>
  Object.keys(table).some(key => test(Number(key)));
