import type { Cell } from '../../config/cm';
import { horizontal } from '../../engine/layouts';
import type { Part } from '../../engine/skin';
import { STAGE, slots } from '../../ui/growthSlots';
import { costLine, type UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { CARD, ZhanlingHuanhuaItemRender } from './FormCard';

/** Pages with a row of cards below: picture and texts are less high there, and cost and button stand beside the cards. */
export const HIGH = 376;
export const COST_AT = { x: 478, y: 392 };
/** What a step costs: above the button there is no room for a caption. */
export const costAbove = (cost: Cell): UseConsumptionOb | null => costLine(cost, { caption: '' });
const GAP = 7;
const SEEN = 4;
const SIDE = 376;

export const formSlots = {
  stage: { ...slots.stage, h: HIGH },
  model: { w: STAGE.w, h: HIGH, touch: false },
  wear: { kind: 'button', at: [232, 326], text: '幻 化', look: 'next', w: 104, h: 36 },
  side: { ...slots.side, h: HIGH },
  nextHeading: { ...slots.nextHeading, at: [SIDE, 150] },
  gains: { ...slots.gains, h: 234 },
  line: { kind: 'image', at: [SIDE, 288], source: 'ui:rule', w: 204, h: 2 },
  words: { kind: 'longText', at: [SIDE, 300], w: 204, h: 66, size: 13, pitch: 19 },
  scroller: { kind: 'scroller', at: [0, 388], w: SEEN * (CARD.w + GAP) - GAP, h: CARD.h, sideways: true },
  list: { kind: 'list', in: 's1', cell: ZhanlingHuanhuaItemRender, layout: horizontal({ gap: GAP }) },
  button: { kind: 'button', at: [480, 438], text: '升 阶', look: 'main', w: 124 },
} as const satisfies Record<string, Part>;
