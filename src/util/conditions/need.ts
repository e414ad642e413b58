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

export const always: Test = () => true;
export const never: Test = () => false;

/** Tests of a value against the whole parameter. A value that isn't there meets nothing: no comparison with it is true. */
export const atLeast =
  (read: Read): Test =>
  need =>
    read()! >= need.value;
export const atMost =
  (read: Read): Test =>
  need =>
    read()! <= need.value;
export const above =
  (read: Read): Test =>
  need =>
    read()! > need.value;
export const below =
  (read: Read): Test =>
  need =>
    read()! < need.value;
export const equal =
  (read: Read): Test =>
  need =>
    read() === need.value;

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
