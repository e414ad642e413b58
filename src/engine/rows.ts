import type { DisplayObject } from './DisplayObject';
import { List } from './List';
import type { Layout } from './layouts';
import { Scroller } from './Scroller';

const GAP = 8;
const ROW_GAP = 8;

/** Takes the room that is left: lists and scrollers, unless their size is set. */
const grows = (part: DisplayObject) => part instanceof List || part instanceof Scroller;
const wide = (part: DisplayObject) => (grows(part) && !part.hasOwnWidth ? 0 : part.width * part.scaleX);
const high = (part: DisplayObject) => (grows(part) && !part.hasOwnHeight ? 0 : part.height * part.scaleY);

type Line = readonly (DisplayObject | null)[];
export interface RowsLayout extends Layout {
  readonly lines: readonly Line[];
}

/**
 * Places parts line by line. `null` is free room that pushes its neighbours apart. Hidden parts keep their place,
 * so that the rest doesn't jump; a part with `includeInLayout` false is left to code.
 */
export function rowsLayout(lines: readonly Line[]): RowsLayout {
  const live = () =>
    lines.map(line => line.filter(part => !part || (!part.disposed && part.includeInLayout))).filter(line => line.some(Boolean));
  const heightOf = (line: readonly (DisplayObject | null)[]) => Math.max(0, ...line.map(part => (part ? high(part) : 0)));
  const widthOf = (line: readonly (DisplayObject | null)[]) =>
    line.reduce((all, part) => all + (part ? wide(part) : 0), 0) + GAP * Math.max(0, line.filter(Boolean).length - 1);
  return {
    lines,
    measure() {
      const all = live();
      return {
        width: Math.max(0, ...all.map(widthOf)),
        height: all.reduce((sum, line) => sum + heightOf(line), 0) + ROW_GAP * Math.max(0, all.length - 1),
      };
    },
    place(_children, width, height) {
      const all = live();
      const growing = all.filter(line => line.some(part => part && grows(part) && !part.hasOwnHeight));
      const spare = height - all.reduce((sum, line) => sum + heightOf(line), 0) - ROW_GAP * (all.length - 1);
      let y = 0;
      for (const line of all) {
        const rowHeight = heightOf(line) + (growing.includes(line) ? Math.max(0, spare) / growing.length : 0);
        const free = line.filter(part => !part || (grows(part) && !part.hasOwnWidth)).length;
        const room = free ? Math.max(0, width - widthOf(line)) / free : 0;
        let x = 0;
        for (const part of line) {
          if (!part) {
            x += room;
            continue;
          }
          if (grows(part)) part.stretch(part.hasOwnWidth ? Number.NaN : room, part.hasOwnHeight ? Number.NaN : rowHeight);
          const w = part.width * part.scaleX;
          part.setPosition(Math.round(x), Math.round(y + (rowHeight - part.height * part.scaleY) / 2));
          x += w + GAP;
        }
        y += rowHeight + ROW_GAP;
      }
    },
  };
}
