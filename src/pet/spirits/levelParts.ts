import { places } from '../../engine/layouts';
import type { Part } from '../../engine/skin';
import { STAGE, slots } from '../../ui/growthSlots';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { slotRecord } from '../../ui/item/wornPieces';

const CELL = { left: 3, right: STAGE.w - 63, top: 64, step: 68 };
const around = Array.from({ length: 8 }, (_, i) => [i % 2 ? CELL.right : CELL.left, CELL.top + Math.floor(i / 2) * CELL.step] as const);
const SIDE = 376;

/** What the pages of both level tracks have in common: the pieces around the picture, both levels, and the buff of the present one. */
export const levelParts = {
  img_stage: slots.stage,
  txt_level: { ...slots.title, at: [80, 16], w: 190 },
  grp_model: { ...STAGE, touch: false },
  equip_list: { kind: 'list', cell: EquipItemRender, layout: places(around) },
  img_side: slots.side,
  txt_now: slots.gainsHeading,
  txt_steps: slots.steps,
  txt_gains: { ...slots.gains, h: 260 },
  img_line: { at: [SIDE, 312], source: 'ui:rule', w: 204, h: 2 },
  img_buff: { at: [SIDE, 324], w: 48, h: 48 },
  txt_buff: { kind: 'longText', at: [SIDE + 58, 322], w: 158, h: 62, size: 13, pitch: 19 },
  img_rule: slots.rule,
  txt_condition: { at: [220, 432], w: 250, h: 44, align: 'right', valign: 'middle', color: '#FF7A66', visible: false },
  btn_up: slots.button,
} as const satisfies Record<string, Part>;

const PIECES = [220, 221, 222, 223, 224, 225, 226, 227];
/** The equipment of the war spirits, as both pages show it. */
export const spiritPieces = (): SlotRecord[] => PIECES.map(slot => slotRecord(slot, OWN_WORN));
