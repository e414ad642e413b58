/** Bits of a cell in the map-data pack: nobody can stand there; it is a safe zone. */
export const BLOCKED = 1;
export const SAFE = 2;

export interface Cell {
  x: number;
  y: number;
}

/** What lies in each facing, from up on clockwise. */
export const FACINGS = [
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

/** What a step costs. */
const STRAIGHT = 10;
const SLANTED = 14;

/** What the searches of all maps share, by cell: the last search that came there, the cost of the way, and the cell before. */
let runs = 0;
let seen = new Int32Array(0);
let cost = new Int32Array(0);
let before = new Int32Array(0);
const open: (number[] | undefined)[] = [];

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
  /** The connected part to which each cell belongs; found when it is first asked for. */
  private regions: Uint16Array | null = null;

  constructor(readonly block: Uint8Array) {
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
    for (let far = 1; far <= step; far++) {
      const [nextX, nextY] = [x + dx * far, y + dy * far];
      if (!this.checkCanStand(nextX, nextY) || !this.passes(nextX - dx, nextY - dy, dx, dy)) break;
      reached = { x: nextX, y: nextY };
    }
    return reached;
  }

  /**
   * The cells from one cell to another, without the first. Empty when one is there already, or when no way leads there.
   * A goal on which somebody stands is still a goal: the path ends there; with `standOn` false it ends beside the goal.
   */
  findPath(fromX: number, fromY: number, toX: number, toY: number, standOn = true): Cell[] {
    if ((fromX === toX && fromY === toY) || !this.inside(fromX, fromY) || !this.inside(toX, toY)) return [];
    const start = this.index(fromX, fromY);
    const goal = this.index(toX, toY);
    if (!this.isJoined(start, toX, toY, standOn)) return [];
    const found = this.search(start, goal);
    const path = found ? this.path(start, goal) : [];
    if (!standOn) path.pop();
    return path;
  }

  /** Whether somebody can stand on a cell to which a way leads from another one, if nobody bars it. */
  isOpenFrom(fromX: number, fromY: number, toX: number, toY: number): boolean {
    return this.checkCanStand(toX, toY) && this.isJoined(this.index(fromX, fromY), toX, toY, true);
  }

  /** Whether any way leads from a cell to a goal, or beside it. Without it every search for an island would look at the whole map. */
  private isJoined(start: number, toX: number, toY: number, standOn: boolean): boolean {
    this.regions ??= this.findRegions();
    const region = this.regions[start]!;
    if (this.isOpen(toX, toY)) return region === 0 || this.regions[this.index(toX, toY)] === region;
    return (
      !standOn && FACINGS.some(([dx, dy]) => this.isOpen(toX + dx, toY + dy) && this.regions![this.index(toX + dx, toY + dy)] === region)
    );
  }

  /** Numbers the connected parts of the map from 1 on; blocked cells have 0. */
  private findRegions(): Uint16Array {
    const regions = new Uint16Array(this.columns * this.rows);
    let count = 0;
    const waiting: number[] = [];
    for (let first = 0; first < regions.length; first++) {
      if (regions[first] || (this.cells[first]! & BLOCKED) !== 0) continue;
      regions[first] = ++count;
      waiting.push(first);
      for (let cell = waiting.pop(); cell !== undefined; cell = waiting.pop()) {
        const x = Math.floor(cell / this.rows);
        const y = cell % this.rows;
        for (const [dx, dy] of FACINGS) {
          if (!this.isOpen(x + dx, y + dy) || !this.passes(x, y, dx, dy)) continue;
          const next = this.index(x + dx, y + dy);
          if (regions[next]) continue;
          regions[next] = count;
          waiting.push(next);
        }
      }
    }
    return regions;
  }

  /** Nobody slips through between two blocked cells. */
  private passes(x: number, y: number, dx: number, dy: number): boolean {
    return dx === 0 || dy === 0 || this.isOpen(x + dx, y) || this.isOpen(x, y + dy);
  }

  /** A*: true when the goal was reached; `before` then leads back from it. */
  private search(start: number, goal: number): boolean {
    const { columns, rows } = this;
    if (cost.length < columns * rows) {
      seen = new Int32Array(columns * rows);
      cost = new Int32Array(columns * rows);
      before = new Int32Array(columns * rows);
    }
    const run = ++runs;
    const toX = Math.floor(goal / rows);
    const toY = goal % rows;
    const estimate = (x: number, y: number): number => {
      const [dx, dy] = [Math.abs(x - toX), Math.abs(y - toY)];
      return STRAIGHT * Math.max(dx, dy) + (SLANTED - STRAIGHT) * Math.min(dx, dy);
    };
    // Lengths are whole numbers, so the cells to look at next wait in lists by their estimated length.
    let longest = 0;
    const put = (cell: number, length: number): void => {
      (open[length] ??= []).push(cell);
      if (length > longest) longest = length;
    };
    seen[start] = run;
    cost[start] = 0;
    put(start, estimate(Math.floor(start / rows), start % rows));
    let found = false;
    for (let length = 0; length <= longest && !found; length++) {
      const cells = open[length];
      for (let cell = cells?.pop(); cell !== undefined && !found; cell = cells?.pop()) {
        found = cell === goal;
        const x = Math.floor(cell / rows);
        const y = cell % rows;
        if (found || cost[cell]! + estimate(x, y) < length) continue; // a shorter way was found since
        for (const [dx, dy] of STEPS) {
          const [nextX, nextY] = [x + dx, y + dy];
          if (!this.inside(nextX, nextY)) continue;
          const next = nextX * rows + nextY;
          const walked = cost[cell]! + (dx === 0 || dy === 0 ? STRAIGHT : SLANTED);
          if (seen[next] === run && cost[next]! <= walked) continue;
          if ((next !== goal && !this.checkCanStand(nextX, nextY)) || !this.passes(x, y, dx, dy)) continue;
          seen[next] = run;
          cost[next] = walked;
          before[next] = cell;
          put(next, walked + estimate(nextX, nextY));
        }
      }
    }
    for (let length = 0; length <= longest; length++) if (open[length]?.length) open[length]!.length = 0;
    return found;
  }

  private path(start: number, goal: number): Cell[] {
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
