import type { DisplayObject } from '../engine/DisplayObject';
import { type Layout, places, tile } from '../engine/layouts';

const TEN = [
  [66, 0],
  [-4, 133],
  [66, 266],
  [270, 0],
  [340, 133],
  [270, 266],
  [168, 68],
  [82, 133],
  [254, 133],
  [168, 196],
] as const;

/** Cells on a circle that fills the list: the first at the top, then clockwise. */
const wheel = (cell: number): Layout => ({
  measure: () => ({ width: 7 * cell, height: 7 * cell }),
  place(children, width, height) {
    const radius = (Math.min(width, height) - cell) / 2;
    children.forEach((child, i) => {
      const turn = (2 * Math.PI * i) / children.length;
      child.setPosition(
        width / 2 + radius * Math.sin(turn) - (child.width * child.scaleX) / 2,
        height / 2 - radius * Math.cos(turn) - (child.height * child.scaleY) / 2,
      );
    });
  },
});

/** The first in large above the others, which stand below it three to a row. */
function crowned(): Layout {
  const [large, gap] = [1.4, 8];
  const below = tile({ columns: 3, gap, centered: true });
  const head = (first?: DisplayObject) => (first ? first.height * large + gap : 0);
  return {
    isUneven: true,
    measure([first, ...others]: readonly DisplayObject[]) {
      const { width, height } = below.measure(others);
      return { width: Math.max(width, (first?.width ?? 0) * large), height: head(first) + height };
    },
    place([first, ...others]: readonly DisplayObject[], width, height, group) {
      if (!first) return;
      first.scale = large;
      first.setPosition((width - first.width * large) / 2, 0);
      for (const other of others) other.scale = 1;
      below.place(others, width, height, group);
      for (const other of others) other.y += head(first);
    },
  };
}

interface PyramidOptions {
  /** Cells in the first row; each further row has `diffRowCount` fewer. */
  requestedColumnCount?: number;
  diffRowCount?: number;
  columnWidth?: number;
  rowHeight?: number;
  horizontalGap?: number;
  verticalGap?: number;
}

/** Rows that grow shorter, each in the middle. */
const pyramid = ({
  requestedColumnCount = 3,
  diffRowCount = 1,
  columnWidth = 60,
  rowHeight = 60,
  horizontalGap = 10,
  verticalGap = 6,
}: PyramidOptions = {}): Layout => {
  const rowsOf = (count: number): number[] => {
    const rows: number[] = [];
    for (let room = requestedColumnCount, left = count; left > 0; room = Math.max(1, room - diffRowCount)) {
      rows.push(Math.min(room, left));
      left -= room;
    }
    return rows;
  };
  const wide = (cells: number): number => cells * (columnWidth + horizontalGap) - horizontalGap;
  return {
    measure(children) {
      const rows = rowsOf(children.length);
      return { width: wide(Math.max(0, ...rows)), height: rows.length * (rowHeight + verticalGap) - verticalGap };
    },
    place(children, width) {
      let at = 0;
      rowsOf(children.length).forEach((cells, row) => {
        for (let i = 0; i < cells; i++)
          children[at++]!.setPosition((width - wide(cells)) / 2 + i * (columnWidth + horizontalGap), row * (rowHeight + verticalGap));
      });
    },
  };
};

/** The layouts that single pages have for their lists. */
export const uilayout = {
  /** The dials of prizes: the size of a cell. */
  BigWheelRingLayout: (cell = 48): Layout => wheel(cell),
  NewForgejlLayout: (): Layout => places(TEN),
  AntiqueLayout: (): Layout => places(TEN),
  PyramidLayout: pyramid,
  MoChaoItemLayout: (): Layout => tile({ columns: 2, columnWidth: 237, rowHeight: 251, gap: 53, rowGap: 6 }),
  /** One above three. */
  OneThreeLayout: (): Layout =>
    places([
      [70, 0],
      [0, 70],
      [70, 70],
      [140, 70],
    ]),
  TwoChooseOneLayout1: crowned,
  TwoChooseOneLayout2: crowned,
  BYBTBtnsLayout: (): Layout => tile({ columns: 1, gap: 6 }),
};
