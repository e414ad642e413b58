import type { Cell } from '../../config/cm';
import type { ConditionRow } from '../../config/rows';
import { splitNum } from '../../config/split';

/** What a test is asked: the parameter of its row, taken apart once. */
export interface Need {
  /** The whole parameter as a number. */
  value: number;
  /** Its "#" pieces as numbers. */
  parts: readonly number[];
  text: string;
  row: ConditionRow;
}

/** Tells whether a need is met now. `check` tests a list of further conditions. */
export type Test = (need: Need, check: (list: Cell) => boolean) => boolean;
export type Tests = { readonly [conditionType: number]: Test };

export function needOf(row: ConditionRow): Need {
  const text = String(row.conditionParam ?? '');
  return { value: Number(text), parts: splitNum(text), text, row };
}

type Read = () => number | undefined;
type ReadPart = (part: number) => number | undefined;

export const always = () => true;
export const never = () => false;

/** "min#max" */
export const within =
  (read: Read): Test =>
  need => {
    const value = read()!;
    return value >= need.parts[0]! && value <= need.parts[1]!;
  };

/** "id#min": the value that belongs to the id. */
export const partAtLeast =
  (read: ReadPart): Test =>
  need =>
    read(need.parts[0]!)! >= need.parts[1]!;

/** "id#min#max" */
export const partWithin =
  (read: ReadPart): Test =>
  need => {
    const value = read(need.parts[0]!)!;
    return value >= need.parts[1]! && value <= need.parts[2]!;
  };

/** True when a value lies between the bounds, both included. */
export const between = (value: number, min: number, max: number): boolean => value >= min && value <= max;
