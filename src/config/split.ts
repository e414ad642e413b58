import type { Cell } from './cm';

/** The pieces of a cell; an empty one has none. */
export function splitText(cell: Cell, separator = '#'): string[] {
  return cell === null || cell === undefined || cell === '' ? [] : String(cell).split(separator);
}

/** The pieces of a cell as numbers. */
export function splitNum(cell: Cell, separator = '#'): number[] {
  return splitText(cell, separator).map(Number);
}

/** A cost or reward "id#count&id#count" as pairs; of a choice "id#count|id#count" the first. Nothing is also written "0". */
export function splitCosts(cell: Cell): [itemId: number, count: number][] {
  return splitText(cell, '&')
    .filter(entry => Number(entry) !== 0)
    .map(entry => {
      const [itemId, count] = splitNum(splitText(entry, '|')[0]);
      return [itemId!, count ?? 0];
    });
}
