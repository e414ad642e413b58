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

/** Puts all cells of a table, however deep, into the form that readers expect: operators write numbers, texts and empty cells in many ways. */
export function tidy<Table>(table: Table, name: string): Table {
  const isWords = WORDS_OF[name] ?? (column => WORDS.test(column));
  const known = new Map<string, boolean>();
  const tidyRow = (cells: Record<string, unknown>): void => {
    for (const column in cells) {
      const cell = cells[column];
      if (cell === null) cells[column] = undefined;
      else if (typeof cell === 'object') tidyRow(cell as Record<string, unknown>);
      else if (typeof cell === 'string' || typeof cell === 'number') {
        let words = known.get(column);
        if (words === undefined) known.set(column, (words = isWords(column)));
        const tidied = cellOf(cell, words);
        if (tidied !== cell) cells[column] = tidied;
      }
    }
  };
  tidyRow(table as Record<string, unknown>);
  return table;
}
