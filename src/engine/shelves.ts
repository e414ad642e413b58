/** How much higher than a thing its shelf may be. */
const SLACK = 1.25;

/** What is free along a line, from one end to the other. */
class Line {
  private free: { from: number; to: number }[];

  constructor(private readonly length: number) {
    this.free = [{ from: 0, to: length }];
  }

  /** Takes the first free piece that is long enough, and tells where it begins. */
  take(length: number): number | undefined {
    const room = this.free.find(({ from, to }) => to - from >= length);
    if (!room) return undefined;
    room.from += length;
    return room.from - length;
  }

  give(from: number, length: number): void {
    const at = this.free.findIndex(room => room.from > from);
    this.free.splice(at < 0 ? this.free.length : at, 0, { from, to: from + length });
    this.free = this.free.reduce<typeof this.free>((joined, room) => {
      const last = joined.at(-1);
      if (last?.to === room.from) last.to = room.to;
      else if (room.to > room.from) joined.push(room);
      return joined;
    }, []);
  }

  get isEmpty(): boolean {
    return this.free[0]?.from === 0 && this.free[0].to === this.length;
  }
}

interface Shelf {
  y: number;
  height: number;
  line: Line;
}

/** Where something stands. */
export interface Place {
  x: number;
  y: number;
  width: number;
  shelf: Shelf;
}

/** Shares out a rectangle: things of about the same height stand on one shelf. */
export class Shelves {
  private readonly shelves = new Set<Shelf>();
  private readonly column: Line;

  constructor(
    private readonly width: number,
    height: number,
  ) {
    this.column = new Line(height);
  }

  /** None when there is no room. */
  take(width: number, height: number): Place | undefined {
    for (const shelf of this.shelves) {
      if (shelf.height < height || shelf.height > height * SLACK) continue;
      const x = shelf.line.take(width);
      if (x !== undefined) return { x, y: shelf.y, width, shelf };
    }
    const y = width <= this.width ? this.column.take(height) : undefined;
    if (y === undefined) return undefined;
    const shelf = { y, height, line: new Line(this.width) };
    this.shelves.add(shelf);
    return { x: shelf.line.take(width)!, y, width, shelf };
  }

  give({ x, width, shelf }: Place): void {
    shelf.line.give(x, width);
    if (!shelf.line.isEmpty) return;
    this.shelves.delete(shelf);
    this.column.give(shelf.y, shelf.height);
  }

  get isEmpty(): boolean {
    return this.column.isEmpty;
  }
}
