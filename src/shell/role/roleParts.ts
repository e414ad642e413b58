import type { Group } from '../../engine/Group';
import type { Part, PartsOf } from '../../engine/skin';

const plate = { source: 'ui:input', w: 200, h: 50, visible: false, touch: false } as const;
const slotLabel = (style: object) => ({ stroke: 1.6, ...style }) as const;
const career = (n: number) =>
  ({ kind: 'radio', in: 'create_grp', at: [34, 126 + (n - 1) * 104], w: 214, h: 90, look: 'calling', value: n }) as const;
const word = (n: number) => ({ kind: 'image', in: 'create_grp', at: [124, 140 + (n - 1) * 104], w: 68, h: 40, touch: false }) as const;
const ways = (n: number) => ({ in: 'create_grp', at: [124, 182 + (n - 1) * 104], size: 14 }) as const;
const sign = (n: number) => ({ in: 'create_grp', at: [50, 141 + (n - 1) * 104], w: 60, h: 60, touch: false }) as const;

/** The parts of both create-role screens, on a stage of 1136 x 640. */
export const roleParts = {
  // Figures, from the back to the front
  img_ring: { at: [290, 458], touch: false },
  img_side1: { touch: false },
  img_side2: { touch: false },
  createClip0: { kind: 'group', touch: false },
  img_role1: {},
  img_roleg1: { touch: false },
  img_role2: {},
  img_roleg2: { touch: false },
  eff_grp0: { kind: 'group' },
  eff_grp1: { kind: 'group' },
  btn_choose1: { look: 'bare', w: 240, h: 330 },
  btn_choose2: { look: 'bare', w: 240, h: 330 },

  txt_title: { style: 'screenTitle', at: [360, 18], w: 400, h: 52, valign: 'middle' },
  txt_zara: { at: [856, 82], w: 250, align: 'right', size: 14, color: '#E1DAC0', stroke: 1.4 },

  // On dark plates at the figures' feet
  img_plate0: plate,
  img_plate1: plate,
  txt_name0: slotLabel({ size: 18, bold: true, color: '#FFF0C4' }),
  txt_c0: slotLabel({ size: 14, color: '#E1DAC0' }),
  txt_level0: slotLabel({ size: 14, color: '#F4C566' }),
  txt_name1: slotLabel({ size: 18, bold: true, color: '#FFF0C4' }),
  txt_c1: slotLabel({ size: 14, color: '#E1DAC0' }),
  txt_level1: slotLabel({ size: 14, color: '#F4C566' }),

  // A new role
  create_grp: { kind: 'group', w: 1136, h: 640 },
  btn_carrer1: career(1),
  btn_carrer2: career(2),
  btn_carrer3: career(3),
  img_sign1: sign(1),
  img_sign2: sign(2),
  img_sign3: sign(3),
  txt_carrer1: word(1),
  txt_carrer2: word(2),
  txt_carrer3: word(3),
  txt_ways1: ways(1),
  txt_ways2: ways(2),
  txt_ways3: ways(3),

  grp_about: { in: 'create_grp', at: [856, 112], w: 250, h: 330 },
  img_about: { in: 'grp_about', source: 'ui:input', w: 250, h: 330 },
  txt_calling: { in: 'grp_about', at: [22, 14], size: 30, font: 'title', color: '#FFF0C4' },
  img_tag: { in: 'grp_about', at: [160, 18], source: 'ui:seal', w: 72, h: 34 },
  txt_about: { in: 'grp_about', at: [22, 62], w: 206, wrap: true, pitch: 22 },
  img_head: { in: 'grp_about', at: [16, 141], source: 'ui:heading.2', w: 214, h: 20 },
  txt_head: { in: 'grp_about', at: [34, 138], style: 'heading', text: '能力' },
  grp_strengths: { in: 'grp_about', at: [22, 166] },
  grp_skills: { in: 'grp_about', at: [22, 274] },

  btn_sex1: { kind: 'radio', in: 'create_grp', at: [878, 458], w: 98, h: 40, look: 'choice', text: '男', value: 1 },
  btn_sex2: { kind: 'radio', in: 'create_grp', at: [986, 458], w: 98, h: 40, look: 'choice', text: '女', value: 2 },

  txt_input: { kind: 'input', in: 'create_grp', at: [392, 572], w: 288, h: 48, size: 20 },
  btn_random: { in: 'create_grp', at: [688, 576], w: 40, h: 40, look: 'dice' },
  txt_limitTime: { in: 'create_grp', at: [860, 536], w: 240, align: 'center', size: 16, color: '#FFF0C4', stroke: 1.4 },
  btn_close: { in: 'create_grp', at: [344, 577], look: 'close' },

  btn_create: { at: [620, 574], w: 160, h: 44, text: '创建角色', look: 'next' },
  btn_start: { at: [860, 566], w: 240, h: 58, text: '踏入江湖', look: 'main' },
  btn_return: { at: [34, 574], w: 120, h: 42, text: '返回', look: 'quiet' },
  btn_huifu: { at: [34, 20], w: 96, h: 32, text: '恢复角色', look: 'quiet' },
  btn_delete: { at: [138, 20], w: 96, h: 32, text: '删除角色', look: 'quiet' },
  grp_tip: { at: [352, 396], w: 417, h: 36, visible: false, touch: false },
  img_tip: { in: 'grp_tip', source: 'ui:toast', w: 417, h: 36 },
  txt_wordtip: { in: 'grp_tip', at: [0, 4], w: 417, align: 'center', size: 20, color: 0xff0000, stroke: 1, pitch: 28 },
} as const satisfies Record<string, Part>;

/** A screen that has these parts. */
export type RoleParts = PartsOf<typeof roleParts> & Group;
