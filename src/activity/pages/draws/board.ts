import type { Part } from '../../../engine/skin';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../ui/item/CellRecord';

/** A prize that can be gone: it lies there grey, under a seal. */
export class BoardPrize extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const { isGone = false } = (this.data ?? {}) as BoardRecord;
    this.mark('gone', isGone ? 'c_txt_ylq' : null, 2, 17, 56, 26);
    this.icon.filter = this.bgImg0.filter = isGone ? 'grey' : null;
  }
}
type BoardRecord = CellRecord & { isGone?: boolean };

type Place = readonly [x: number, y: number];
type Cell = `item${number}`;

/** Cells with fixed places, called item0, item1 … in their order. */
export const boardParts = (places: readonly Place[], look: Pick<Part, 'cell' | 'in'> = {}): Record<Cell, Part & { kind: 'item' }> =>
  Object.fromEntries(places.map((at, slot) => [`item${slot}`, { cell: BoardPrize, ...look, kind: 'item', at }]));

/** Places around a middle, the first at the top and then clockwise. */
export const oval = (count: number, x: number, y: number, wide: number, high: number): Place[] =>
  Array.from({ length: count }, (_, at) => {
    const turn = (2 * Math.PI * at) / count;
    return [Math.round(x + wide * Math.sin(turn) - 30), Math.round(y - high * Math.cos(turn) - 30)];
  });

/** Fills a cell of a board; a place that the board lacks stays away. */
export function fillCell(board: object, slot: number, record: BoardRecord | undefined): void {
  const cell = (board as Record<Cell, BagEquipRender | undefined>)[`item${slot}`];
  if (cell) cell.data = record;
}
