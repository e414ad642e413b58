const ZERO = 48;
const NINE = 57;
const MINUS = 45;
/** Columns of words: digits there stay a text. */
const WORDS = /name|text|txt|desc|tips/i;

/** A cell as its readers expect it: operators write a number as a text at times, and an empty cell as an empty text. */
function cellOf(text: string, column: string): string | number | undefined {
  if (text === '') return undefined;
  const first = text.charCodeAt(0);
  if (first !== MINUS && (first < ZERO || first > NINE)) return text;
  const number = Number(text);
  return String(number) === text && !WORDS.test(column) ? number : text;
}

/** Puts all cells of a table, however deep, into the form that readers expect. */
export function tidy<Table>(table: Table): Table {
  const cells = table as Record<string, unknown>;
  for (const column in cells) {
    const cell = cells[column];
    if (typeof cell === 'string') {
      const tidied = cellOf(cell, column);
      if (tidied !== cell) cells[column] = tidied;
    } else if (cell === null) cells[column] = undefined;
    else if (typeof cell === 'object') tidy(cell);
  }
  return table;
}
