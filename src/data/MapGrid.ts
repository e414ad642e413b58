/** Bits of a cell in the map-data pack: nobody can stand there; it is a safe zone. */
export const BLOCKED = 1;
export const SAFE = 2;

export interface Cell {
  x: number;
  y: number;
}

/** What lies in each facing, from up on clockwise. */
const FACINGS = [
  [0, -1],
  [1, -1],
  [1, 0],
  [1, 1],
  [0, 1],
  [-1, 1],
  [-1, 0],
  [-1, -1],
] as const;

/** Straight steps come first, so that a path doesn't zigzag where it needn't. */
const STEPS = [0, 2, 4, 6, 1, 3, 5, 7].map(facing => FACINGS[facing]!);

/**
 * The cells of one map: where one can stand, what is safe, and the way from cell to cell.
 * The block holds columns and rows as 16-bit numbers, then one byte a cell, column by column.
 */
export class MapGrid {
  readonly columns: number;
  readonly rows: number;
  private readonly cells: Uint8Array;
  /** Cells on which an entity stands that lets nobody pass. */
  private readonly taken = new Set<number>();

  constructor(block: Uint8Array) {
    const head = new DataView(block.buffer, block.byteOffset, block.byteLength);
    this.columns = block.length < 4 ? 0 : head.getInt16(0);
    this.rows = block.length < 4 ? 0 : head.getInt16(2);
    this.cells = block.subarray(4);
  }

  isSafe(x: number, y: number): boolean {
    return this.inside(x, y) && (this.cells[this.index(x, y)]! & SAFE) !== 0;
  }

  /** The byte of a cell; a blocked one beyond the edge. */
  cellAt(x: number, y: number): number {
    return this.inside(x, y) ? this.cells[this.index(x, y)]! : BLOCKED;
  }

  checkCanStand(x: number, y: number): boolean {
    return this.isOpen(x, y) && !this.taken.has(this.index(x, y));
  }

  take(x: number, y: number): void {
    if (this.inside(x, y)) this.taken.add(this.index(x, y));
  }

  free(x: number, y: number): void {
    this.taken.delete(this.index(x, y));
  }

  /** The cell that a step in a facing reaches: up to `step` cells on, null when the way is blocked at once. */
  stepTo(x: number, y: number, facing: number, step: number): Cell | null {
    const [dx, dy] = FACINGS[facing] ?? [0, 0];
    let reached: Cell | null = null;
    for (let far = 1; far <= step && this.checkCanStand(x + dx * far, y + dy * far); far++) reached = { x: x + dx * far, y: y + dy * far };
    return reached;
  }

  /**
   * The cells from one cell to another, without the first. Empty when one is there already, or when no way leads there.
   * A goal on which somebody stands is still a goal: the path ends there.
   */
  findPath(fromX: number, fromY: number, toX: number, toY: number): Cell[] {
    if ((fromX === toX && fromY === toY) || !this.inside(fromX, fromY) || !this.isOpen(toX, toY)) return [];
    const start = this.index(fromX, fromY);
    const goal = this.index(toX, toY);
    // Each step costs the same, so the cells to look at next fall into few lists by their estimated length.
    const before = new Int32Array(this.columns * this.rows).fill(-1);
    const walked = new Int32Array(this.columns * this.rows);
    const open: number[][] = [];
    const put = (cell: number, x: number, y: number): void => {
      const length = walked[cell]! + Math.max(Math.abs(x - toX), Math.abs(y - toY));
      (open[length] ??= []).push(cell);
    };
    before[start] = start;
    put(start, fromX, fromY);
    for (let length = 0; length < open.length; length++) {
      for (let cell = open[length]?.pop(); cell !== undefined; cell = open[length]?.pop()) {
        if (cell === goal) return this.path(before, start, goal);
        const x = Math.floor(cell / this.rows);
        const y = cell % this.rows;
        for (const [dx, dy] of STEPS) {
          if (!this.inside(x + dx, y + dy)) continue;
          const next = this.index(x + dx, y + dy);
          const known = before[next] !== -1;
          if (known && walked[next]! <= walked[cell]! + 1) continue;
          if (next !== goal && !this.checkCanStand(x + dx, y + dy)) continue;
          before[next] = cell;
          walked[next] = walked[cell]! + 1;
          put(next, x + dx, y + dy);
        }
      }
    }
    return [];
  }

  private path(before: Int32Array, start: number, goal: number): Cell[] {
    const cells: Cell[] = [];
    for (let cell = goal; cell !== start; cell = before[cell]!) cells.push({ x: Math.floor(cell / this.rows), y: cell % this.rows });
    return cells.reverse();
  }

  private isOpen(x: number, y: number): boolean {
    return this.inside(x, y) && (this.cells[this.index(x, y)]! & BLOCKED) === 0;
  }

  private inside(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.columns && y < this.rows;
  }

  private index(x: number, y: number): number {
    return x * this.rows + y;
  }
}
