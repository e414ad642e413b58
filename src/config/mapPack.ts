import { unzlibSync } from 'fflate';
import { CELL_BYTES, OriginalDataReader } from './OriginalDataReader';

const inflate = (packed: ArrayBuffer): DataView<ArrayBuffer> => {
  const { buffer, byteOffset, byteLength } = unzlibSync(new Uint8Array(packed));
  return new DataView(buffer as ArrayBuffer, byteOffset, byteLength);
};

/** Cuts the map-data pack into the path-finding block of each map. Throws when the pack is damaged. */
export function readMapPack(packed: ArrayBuffer): Record<number, Uint8Array> {
  const view = inflate(packed);
  const maps: Record<number, Uint8Array> = {};
  let at = 2;
  for (let left = view.getInt16(0); left > 0; left--) {
    const id = view.getInt32(at);
    const length = view.getInt32(at + 4);
    at += 8;
    if (length < 0 || at + length > view.byteLength) throw new RangeError(`the map pack ends within map ${id}`);
    maps[id] = new Uint8Array(view.buffer, view.byteOffset + at, length);
    at += length;
  }
  return maps;
}

/** Reads the grid file of one map. Throws when the file is damaged. */
export function readGridFile(packed: ArrayBuffer): { grid: OriginalDataReader; version: number } {
  const view = inflate(packed);
  const columns = view.getInt16(0, true);
  const rows = view.getInt16(2, true);
  if (columns < 0 || rows < 0) throw new RangeError(`a grid of ${columns} x ${rows} cells`);
  const cells = new DataView(view.buffer, view.byteOffset + 4, view.byteLength - 4);
  return { grid: new OriginalDataReader(cells, columns, rows), version: cells.getUint8(CELL_BYTES * columns * rows) };
}
