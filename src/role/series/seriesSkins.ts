import { places } from '../../engine/layouts';
import { EquipItemRender } from '../../ui/item/EquipItemRender';

/** What the skins of the series pages have in common: cells around a figure in front of the lamp, and a strip for buttons below. */
export const PAGE = { w: 628, h: 488 };
const STAGE = { w: PAGE.w, h: 400 };
const CELL = 60;
const EDGE = 16;
const STEP = { x: 72, y: 77 };
const LAST_ROW = 4;

type Side = 'left' | 'right';
/** The place of a cell: `inner` 1 stands one column nearer to the figure. */
function cellAt(side: Side, row: number, inner = 0): readonly [x: number, y: number] {
  const x = EDGE + inner * STEP.x;
  return [side === 'left' ? x : STAGE.w - CELL - x, EDGE + row * STEP.y];
}
const each = <Place>(count: number, place: (i: number) => Place): Place[] => Array.from({ length: count }, (_, i) => place(i));

/** Cells in pairs left and right of the figure, from the row `top` on. */
export const pairs = (count: number, top = 0) => places(each(count, i => cellAt(i % 2 ? 'right' : 'left', top + Math.floor(i / 2))));
/** Cells one below the other. */
export const column = (count: number, side: Side, top = 0, inner = 0) => places(each(count, i => cellAt(side, top + i, inner)));
/** Cells side by side at the figure's feet. */
export const feet = (count: number) =>
  places(each(count, i => [(STAGE.w - CELL) / 2 + (i - (count - 1) / 2) * STEP.x, EDGE + LAST_ROW * STEP.y] as const));

export const stageParts = {
  img_stage: { source: 'ui:stage', ...STAGE, touch: false },
  ringGro: { at: [-69, -167], touch: false },
  roleGro: { at: [50, -62], touch: false },
  img_rule: { at: [0, 414], source: 'ui:rule', w: PAGE.w, h: 2 },
} as const;
export const slots = { kind: 'list', cell: EquipItemRender } as const;
export const strip = { at: [0, 432], w: PAGE.w, h: 44 } as const;
export const wayIn = { kind: 'button', look: 'quiet', w: 104 } as const;
