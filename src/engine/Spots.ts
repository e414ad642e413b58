import type { Box } from './box';
import type { Layout, Placed, Size } from './layouts';

/** Where a row of a long list stands, whether it has a cell or not. */
class Spot implements Placed {
  x = 0;
  y = 0;

  constructor(
    readonly width: number,
    readonly height: number,
    readonly scaleX: number,
    readonly scaleY: number,
  ) {}

  setPosition(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }
}

/** The places of all rows of a long list. */
export class Spots {
  readonly all: readonly Spot[];

  /** Each row is as large as the first. */
  constructor(count: number, { width, height, scaleX, scaleY }: Placed) {
    this.all = Array.from({ length: count }, () => new Spot(width, height, scaleX, scaleY));
  }

  private layout: Layout | null = null;
  private size: Size = { width: 0, height: 0 };
  /** What all take: much asks for it, and it stays the same. */
  sizeIn(layout: Layout): Size {
    if (layout !== this.layout) this.size = layout.measure(this.all);
    this.layout = layout;
    return this.size;
  }

  areLike({ width, height }: Placed): boolean {
    const [first] = this.all;
    return width === first!.width && height === first!.height;
  }

  /** The first and the last row that is seen in a box, or lies beside one that is: marks hang over. */
  within(box: Box): { first: number; last: number } {
    const [{ width, height }] = this.all as [Spot];
    const isIn = ({ x, y }: Spot) =>
      x < box.x + box.width + width && x + 2 * width > box.x && y < box.y + box.height + height && y + 2 * height > box.y;
    return { first: this.all.findIndex(isIn), last: this.all.findLastIndex(isIn) };
  }
}
