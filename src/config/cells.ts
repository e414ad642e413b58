import { Item } from './item';

/** Columns of words. */
const WORDS = /(name|text|txt|desc|description|describe|tips|goInfo|depiction|content|buttons)\d*(sh)?$/i;
const ITEM_WORDS: readonly number[] = [Item.name, Item.shortName, Item.typeName, Item.description];
/** Tables whose columns have numbers for names. */
const WORDS_OF: Readonly<Record<string, (column: string) => boolean>> = {
  item: column => ITEM_WORDS.includes(Number(column)),
  lang: () => true,
};

const ZERO = 48;
const NINE = 57;
const MINUS = 45;

/** The number that a text of digits stands for; any other text as it is. */
function readDigits(text: string): string | number {
  const first = text.charCodeAt(0);
  if (first !== MINUS && (first < ZERO || first > NINE)) return text;
  const number = Number(text);
  return String(number) === text ? number : text;
}

/** A cell as its readers expect it: words are a text or none, everything else of digits alone is a number. */
function cellOf(cell: string | number, isWords: boolean): string | number | undefined {
  if (cell === '') return undefined;
  if (isWords) return cell === 0 || cell === '0' ? undefined : String(cell);
  return typeof cell === 'string' ? readDigits(cell) : cell;
}

type Cells = Record<string, unknown>;
interface Column {
  isWords: boolean;
  /** So many rows have a number there, and whether some have anything else. */
  numbers: number;
  isMixed: boolean;
  /** Rows whose cell is there and empty. */
  empty: Cells[];
}

/**
 * Puts all cells of a table, however deep, into the form that readers expect: operators write numbers, texts and empty cells in many
 * ways. Where a column holds numbers alone, a cell that was left empty is 0. Rows that lack it find that in their prototype: they grow
 * by nothing, and whoever goes through the cells of a row meets those that were written.
 */
export function tidy<Table>(table: Table, name: string): Table {
  const isWords = WORDS_OF[name] ?? (column => WORDS.test(column));
  const columns = new Map<string, Column>();
  const rows: Cells[] = [];
  const tidyRow = (cells: Cells): void => {
    let isRow = false;
    for (const column in cells) {
      const cell = cells[column];
      if (cell !== null && typeof cell === 'object') {
        tidyRow(cell as Cells);
        continue;
      }
      isRow = true;
      let known = columns.get(column);
      if (!known) columns.set(column, (known = { isWords: isWords(column), numbers: 0, isMixed: false, empty: [] }));
      const tidied = typeof cell === 'string' || typeof cell === 'number' ? cellOf(cell, known.isWords) : (cell ?? undefined);
      if (tidied !== cell) cells[column] = tidied;
      if (typeof tidied === 'number') known.numbers++;
      else if (tidied === undefined) known.empty.push(cells);
      else known.isMixed = true;
    }
    if (isRow && !Array.isArray(cells)) rows.push(cells);
  };
  tidyRow(table as Cells);
  const gaps = [...columns].filter(([, { numbers, isMixed }]) => !isMixed && numbers > 0 && numbers < rows.length);
  if (gaps.length === 0) return table;
  const numbers = Object.defineProperties({}, Object.fromEntries(gaps.map(([column]) => [column, { value: 0, writable: true }])));
  for (const [column, { empty }] of gaps) for (const row of empty) row[column] = 0;
  for (const row of rows) Object.setPrototypeOf(row, numbers);
  return table;
}
