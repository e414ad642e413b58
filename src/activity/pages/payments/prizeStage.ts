import { horizontal } from '../../../engine/layouts';
import type { Part } from '../../../engine/skin';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { headParts } from '../head';

/** A page about one reward: it stands before the moon, with words above and below, and its button at the foot. */
export const prizeParts = {
  ...headParts,
  img_stage: { source: 'ui:stage', at: [0, 98], w: 604, h: 386, touch: false },
  txt_goal: { at: [0, 116], w: 604, h: 40, font: 'title', size: 25, color: '#FFF0C4', stroke: 1.4, align: 'center', valign: 'middle' },
  list_prize: { at: [0, 250], w: 604, h: 60, cell: BagEquipRender, layout: horizontal({ gap: 14, align: 'center' }) },
  txt_now: { at: [0, 350], w: 604, h: 52, size: 16, stroke: 1.4, align: 'center', valign: 'middle', pitch: 24 },
  btn_go: { at: [222, 418], w: 160, h: 50, look: 'main' },
  img_ylq: { source: 'ui:seal', at: [250, 414], w: 104, h: 52, touch: false, visible: false },
} as const satisfies Record<string, Part>;

/** The same with the words above the button on a calm ground. */
export const countedPrizeParts = {
  ...prizeParts,
  txt_now: { kind: 'plaque', at: [152, 359], w: 300, h: 34, size: 16, stroke: 1.4 },
} as const satisfies Record<string, Part>;
