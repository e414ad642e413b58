import { BLOCKED, SAFE } from '../../src/data/MapGrid';
import { LOOKS } from '../../src/map/cells';

/** Looks on which nobody can stand. */
const SOLID = 'wtrc#LSP';

/** The cells of one map, painted with the letters of `LOOKS`. */
export class Ground {
  private readonly looks: Uint8Array;
  private readonly safeCells: Uint8Array;

  constructor(
    readonly columns: number,
    readonly rows: number,
    look = '.',
  ) {
    this.looks = new Uint8Array(columns * rows).fill(LOOKS.indexOf(look));
    this.safeCells = new Uint8Array(columns * rows);
  }

  /** A rectangle of cells; what leaves the map is cut off. */
  fill(look: string, x: number, y: number, width: number, height: number): this {
    for (let column = Math.max(0, x); column < Math.min(this.columns, x + width); column++) {
      for (let row = Math.max(0, y); row < Math.min(this.rows, y + height); row++)
        this.looks[column * this.rows + row] = LOOKS.indexOf(look);
    }
    return this;
  }

  /** A patch with a soft edge, such as a lake or a wood. */
  patch(look: string, x: number, y: number, width: number, height: number): this {
    for (let row = 0; row < height; row++) {
      const share = Math.sqrt(1 - ((row + 0.5) / (height / 2) - 1) ** 2);
      const half = Math.round((width / 2) * share);
      this.fill(look, Math.round(x + width / 2) - half, y + row, half * 2, 1);
    }
    return this;
  }

  /** A road of three cells through these corners. */
  road(look: string, ...corners: [number, number][]): this {
    for (const [index, [x, y]] of corners.slice(1).entries()) {
      const [fromX, fromY] = corners[index];
      const steps = Math.max(Math.abs(x - fromX), Math.abs(y - fromY));
      for (let step = 0; step <= steps; step++) {
        const [column, row] = [fromX + ((x - fromX) * step) / steps, fromY + ((y - fromY) * step) / steps].map(Math.round);
        this.fill(look, column - 1, row - 1, 3, 3);
      }
    }
    return this;
  }

  /** Nobody fights inside this rectangle. */
  safe(x: number, y: number, width: number, height: number): this {
    for (let column = x; column < x + width; column++) this.safeCells.fill(1, column * this.rows + y, column * this.rows + y + height);
    return this;
  }

  look(x: number, y: number): string {
    return this.inside(x, y) ? LOOKS[this.looks[x * this.rows + y]] : 't';
  }

  inside(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.columns && y < this.rows;
  }

  free(x: number, y: number): boolean {
    return this.inside(x, y) && !SOLID.includes(this.look(x, y));
  }

  isSafe(x: number, y: number): boolean {
    return this.inside(x, y) && this.safeCells[x * this.rows + y] === 1;
  }

  /** The free cell next to this one: itself when it is free. */
  nearestFree(x: number, y: number): [number, number] {
    for (let far = 0; far < Math.max(this.columns, this.rows); far++) {
      for (let column = x - far; column <= x + far; column++) {
        for (let row = y - far; row <= y + far; row++) if (this.free(column, row)) return [column, row];
      }
    }
    throw new Error('the map has no free cell');
  }

  /** The map's block in the map-data pack. */
  block(): Uint8Array {
    const bytes = new Uint8Array(4 + this.looks.length);
    const head = new DataView(bytes.buffer);
    head.setInt16(0, this.columns);
    head.setInt16(2, this.rows);
    this.looks.forEach((look, index) => {
      const solid = SOLID.includes(LOOKS[look]) ? BLOCKED : 0;
      bytes[4 + index] = (look << 2) | (this.safeCells[index] ? SAFE : 0) | solid;
    });
    return bytes;
  }
}
