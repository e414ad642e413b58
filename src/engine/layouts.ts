import type { Group } from './Group';

export interface Size {
  width: number;
  height: number;
}

/** What a layout needs to know of a child. Long lists have none for most of their rows, only its place. */
export interface Placed {
  readonly width: number;
  readonly height: number;
  readonly scaleX: number;
  readonly scaleY: number;
  setPosition(x: number, y: number): void;
}

/** Places the children of a group. Measuring looks at the children only, so that a group can ask before it is placed. */
export interface Layout {
  /** It makes some children larger than others: even a long list has a cell for each row then. */
  readonly isUneven?: true;
  measure(children: readonly Placed[]): Size;
  place(children: readonly Placed[], width: number, height: number, group: Group): void;
}

type Align = 'start' | 'center' | 'end';
const shift = (align: Align, room: number): number => (align === 'start' ? 0 : align === 'end' ? room : Math.floor(room / 2));
const sum = (values: number[], gap: number): number => values.reduce((all, one) => all + one, 0) + gap * Math.max(0, values.length - 1);
const wide = (child: Placed) => child.width * Math.abs(child.scaleX);
const high = (child: Placed) => child.height * Math.abs(child.scaleY);

interface LineOptions {
  gap?: number;
  /** Along the line. */
  align?: Align;
  /** Across the line. */
  cross?: Align;
  padding?: number;
}

/** One child below the other. */
export const vertical = ({ gap = 6, align = 'start', cross = 'start', padding = 0 }: LineOptions = {}): Layout => ({
  measure: children => ({
    width: Math.max(0, ...children.map(wide)) + 2 * padding,
    height: sum(children.map(high), gap) + 2 * padding,
  }),
  place(children, width, height) {
    let y = padding + shift(align, height - 2 * padding - sum(children.map(high), gap));
    for (const child of children) {
      child.setPosition(padding + shift(cross, width - 2 * padding - wide(child)), y);
      y += high(child) + gap;
    }
  },
});

/** One child beside the other. */
export const horizontal = ({ gap = 6, align = 'start', cross = 'center', padding = 0 }: LineOptions = {}): Layout => ({
  measure: children => ({
    width: sum(children.map(wide), gap) + 2 * padding,
    height: Math.max(0, ...children.map(high)) + 2 * padding,
  }),
  place(children, width, height) {
    let x = padding + shift(align, width - 2 * padding - sum(children.map(wide), gap));
    for (const child of children) {
      child.setPosition(x, padding + shift(cross, height - 2 * padding - high(child)));
      x += wide(child) + gap;
    }
  },
});

interface TileOptions {
  columns?: number;
  /** With rows and no columns the tiles run down first. */
  rows?: number;
  gap?: number;
  rowGap?: number;
  columnWidth?: number;
  rowHeight?: number;
  padding?: number;
  /** Rows stand in the middle, also those that are not full. */
  centered?: boolean;
}

/** Children in equal cells, row by row. */
export const tile = ({
  columns = 0,
  rows = 0,
  gap = 8,
  rowGap = gap,
  columnWidth,
  rowHeight,
  padding = 0,
  centered,
}: TileOptions): Layout => {
  const cell = (children: readonly Placed[]) => ({
    width: (columnWidth ?? Math.max(0, ...children.map(wide))) + gap,
    height: (rowHeight ?? Math.max(0, ...children.map(high))) + rowGap,
  });
  const grid = (count: number) => {
    const across = columns || Math.max(1, Math.ceil(count / Math.max(1, rows)));
    return { across, down: Math.ceil(count / across) };
  };
  return {
    measure(children) {
      const { across, down } = grid(children.length);
      const { width, height } = cell(children);
      if (!children.length) return { width: 0, height: 0 };
      return { width: Math.min(across, children.length) * width - gap + 2 * padding, height: down * height - rowGap + 2 * padding };
    },
    place(children, room) {
      const { across, down } = grid(children.length);
      const { width, height } = cell(children);
      children.forEach((child, i) => {
        const [column, row] = columns ? [i % across, Math.floor(i / across)] : [Math.floor(i / down), i % down];
        const inRow = Math.min(across, children.length - row * across);
        const indent = centered ? Math.round((room - inRow * width + gap) / 2) : padding;
        child.setPosition(indent + column * width, padding + row * height);
      });
    },
  };
};

/** Children on a ring around the group's middle, the first at the top (or at `start` degrees), clockwise. */
export const ring = (radius: number, { start = -90, flat = 1 } = {}): Layout => ({
  measure: children => ({
    width: 2 * radius + Math.max(0, ...children.map(wide)),
    height: 2 * radius * flat + Math.max(0, ...children.map(high)),
  }),
  place(children, width, height) {
    children.forEach((child, i) => {
      const turn = ((start + (360 * i) / children.length) * Math.PI) / 180;
      child.setPosition(
        width / 2 + radius * Math.cos(turn) - wide(child) / 2,
        height / 2 + radius * flat * Math.sin(turn) - high(child) / 2,
      );
    });
  },
});

/** Children at given places. */
export const places = (points: readonly (readonly [number, number])[]): Layout => ({
  measure: children => ({
    width: Math.max(0, ...children.map((child, i) => (points[i]?.[0] ?? 0) + wide(child))),
    height: Math.max(0, ...children.map((child, i) => (points[i]?.[1] ?? 0) + high(child))),
  }),
  place(children) {
    children.forEach((child, i) => {
      child.setPosition(...(points[i] ?? points[points.length - 1] ?? [0, 0]));
    });
  },
});
