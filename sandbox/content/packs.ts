import { deflateSync } from 'node:zlib';
import type { Content } from './Content';
import type { Ground } from './Ground';

/** The client reads six packs; which table lies in which doesn't matter. The first tables keep their usual place. */
const FIRST = ['map', 'item', 'strengthen', 'lang', 'monthCard', 'buff'];

/** The tables cut into the six config packs, as JSON texts. */
export function configPacks(tables: Content['tables']): string[] {
  const packs: Record<string, unknown>[] = FIRST.map(name => ({ [name]: tables[name] ?? {} }));
  for (const [index, [name, rows]] of Object.entries(tables).entries())
    packs[FIRST.includes(name) ? FIRST.indexOf(name) : index % 6][name] = rows;
  return packs.map(pack => JSON.stringify(pack));
}

/** The blocks of all maps in one file. */
export function mapPack({ places }: Content): Buffer {
  const head = Buffer.alloc(2);
  head.writeInt16BE(places.size);
  const parts: Uint8Array[] = [head];
  for (const [id, { ground }] of places) {
    const block = ground.block();
    const title = Buffer.alloc(8);
    title.writeInt32BE(id, 0);
    title.writeInt32BE(block.length, 4);
    parts.push(title, block);
  }
  return deflateSync(Buffer.concat(parts));
}

/** A drawn tile sheet shows so many blocks of 2 x 2 cells beside and below each other. */
const SHEET = { across: 5, down: 4 } as const;

/** The number of a block's picture: the sheets lie side by side, row by row, and so do the blocks in each. */
function blockNumber(x: number, y: number, blocksAcross: number): number {
  const { across, down } = SHEET;
  const sheet = Math.floor(y / down) * Math.ceil(blocksAcross / across) + Math.floor(x / across);
  return sheet * across * down + (y % down) * across + (x % across);
}

/** The grid file of a map that is drawn from tile sheets. Its buildings come from the cells of the map's block. */
export function gridFile({ columns, rows }: Ground): Buffer {
  const bytes = Buffer.alloc(5 + 11 * columns * rows);
  bytes.writeInt16LE(columns, 0);
  bytes.writeInt16LE(rows, 2);
  for (let column = 0; column < columns; column++) {
    for (let row = 0; row < rows; row++) {
      const at = 4 + 11 * (column * rows + row);
      const starts = column % 2 === 0 && row % 2 === 0;
      bytes.writeInt16LE(starts ? blockNumber(column / 2, row / 2, Math.ceil(columns / 2)) : -1, at);
      bytes.writeInt16LE(-1, at + 2);
      bytes.writeInt16LE(-1, at + 4);
    }
  }
  bytes[bytes.length - 1] = 1;
  return deflateSync(bytes);
}
