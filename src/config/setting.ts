import { cm } from '../core/live';
import { logOnce } from '../core/logOnce';
import { js_gameVars } from '../core/settings';
import type { Cell } from './cm';
import { splitCosts, splitNum, splitText } from './split';

/** How a setting is written: in words for operators, and what the game makes of it. What is shared by all readers can't be changed. */
interface Form<Value> {
  readonly words: string;
  readonly read: (cell: Cell) => Value;
}

/** The forms of all settings by their rows: docs/tables.md lists them. */
export const settingForms = new Map<number, string>();

/**
 * A setting of the operator, which is a row of `global`. The comment before it tells him what it does (`npm run messages`):
 * `const wait = setting(330012, number(5));` above `wait()`. It is taken apart again only when the row says something else.
 */
export function setting<Value>(row: number, { words, read }: Form<Value>): () => Value {
  settingForms.set(row, words);
  let known: { cell: Cell; value: Value } | undefined;
  return () => {
    const cell = cm.global[row]?.value;
    if (known && known.cell === cell) return known.value;
    if (js_gameVars.mylog && !(row in cm.global)) logOnce(`the table global has no row ${row}. See docs/tables.md`);
    known = { cell, value: read(cell) };
    return known.value;
  };
}

/** Whether the table has a row, also one that asks for nothing. */
export const hasSetting = (row: number): boolean => row in cm.global;

/** What a row says that another table or setting names. */
export const settingAt = (row: number | undefined): Cell => cm.global[row ?? 0]?.value;

/** A number; of several the first. */
export const number = (usual = 0): Form<number> => ({
  words: `a number${usual ? `, ${usual} when empty` : ''}`,
  read: cell => Number.parseFloat(String(cell)) || usual,
});
/** A number to be reached, which nothing does while it is empty. */
export const least: Form<number> = {
  words: 'a number, never reached when empty',
  read: cell => {
    const value = Number.parseFloat(String(cell));
    return Number.isNaN(value) ? Number.POSITIVE_INFINITY : value;
  },
};
export const text: Form<string> = { words: 'text', read: cell => String(cell ?? '') };
export const numbers = (separator = '#'): Form<readonly number[]> => ({
  words: `numbers with \`${separator}\` between them`,
  read: cell => splitNum(cell, separator),
});
export const texts = (separator = '#'): Form<readonly string[]> => ({
  words: `texts with \`${separator}\` between them`,
  read: cell => splitText(cell, separator),
});
/** Several of a form: `lists('|', numbers())` reads "1#2|3#4". */
export const lists = <Part>(separator: string, { words, read }: Form<Part>): Form<readonly Part[]> => ({
  words: `${words}, several of these with \`${separator}\` between them`,
  read: cell => splitText(cell, separator).map(read),
});
/** A form that tells operators what stands where: `lists('&', named('item#count', numbers()))`. */
export const named = <Value>(parts: string, { read }: Form<Value>): Form<Value> => ({ words: `\`${parts}\``, read });
export const costs: Form<ReturnType<typeof splitCosts>> = { words: 'items, `id#count` with `&` between them', read: splitCosts };
/** The same as it stands, for `costLine` and `covered`. */
export const cost: Form<Cell> = { words: costs.words, read: cell => cell };
/** For `Logic.checkCondition`. */
export const condition: Form<Cell> = { words: 'conditions', read: cell => cell };
/** For `CommonUtils`. */
export const attributes: Form<Cell> = { words: 'attributes', read: cell => cell };
/** For `BoxUtil`. */
export const boxOrItems: Form<Cell> = { words: 'a box, or items as `id#count` with `&` between them', read: cell => cell };
