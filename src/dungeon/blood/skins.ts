import { tile } from '../../engine/layouts';
import { type Part, partKinds } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { BuffCells } from './BuffRender';

declare module '../../engine/skin' {
  interface Kinds {
    buffs: BuffCells;
  }
}
partKinds.buffs = () => new BuffCells();

/** Where a bar has its life, its names and what hangs below. */
interface Measures {
  head: number;
  x: number;
  y: number;
  w: number;
  h: number;
  size: number;
  below: number;
}

/** The parts of a boss's bar; both layouts have the same. */
export const bossParts = ({ head, x, y, w, h, size, below }: Measures) => {
  /** The frame cuts its corners. */
  const fill = { in: 'grp_life', at: [4, 1], w: w - 8, h: h - 2 } as const;
  return {
    img_disc: { source: 'ui:skill.off', at: [0, 2], w: head, h: head },
    img_head: { at: [head * 0.14, 2 + head * 0.14], w: head * 0.72, h: head * 0.72 },
    txt_name: { size, font: 'title', color: '#FFF0C4', stroke: 1.4, at: [x + 4, y - size - 7], w: w * 0.6 },
    txt_level: { size: size - 4, stroke: 1.4, align: 'right', at: [x + w * 0.6, y - size - 2], w: w * 0.4 - 4 },
    grp_life: { at: [x, y], w, h },
    img_back: { kind: 'rect', in: 'grp_life', w, h, color: '0x0B1216' },
    show_blood: { kind: 'image', ...fill },
    img_hit: { kind: 'rect', ...fill, w: 0, color: '0xFFE9C0' },
    img_blood0: fill,
    img_line: { in: 'grp_life', source: h > 16 ? 'ui:boss.frame' : '', w, h },
    txt_value0: {
      size: h - 4,
      bold: true,
      color: '#FFFFFF',
      stroke: 1.4,
      align: 'center',
      valign: 'middle',
      in: 'grp_life',
      at: [0, h / 2 - 13],
      w,
      h: 26,
    },
    txt_value1: {
      size: h - 2,
      font: 'title',
      color: '#FFFFFF',
      stroke: 1.4,
      align: 'right',
      valign: 'middle',
      in: 'grp_life',
      w: w - 8,
      h,
    },
    btn_close: { look: 'bare', icon: 'ui:close', iconSize: 22, at: [x + w + 2, y + h / 2 - 15], w: 30, h: 30 },
    grp_gs: { at: [x + 4, below], visible: false },
    txt_gs: { size: 14, stroke: 1.2, in: 'grp_gs', at: [0, 3] },
    setowner_btn: { kind: 'button', text: '选中', look: 'quiet', in: 'grp_gs', at: [170, 0], w: 64, h: 26, visible: false },
    img_look: { source: 'nmap_box', at: [x + w - 32, below - 2], w: 28, h: 28 },
    item_grp: { at: [x + w - 210, below + 30], visible: false },
    img_items: { in: 'item_grp', source: 'ui:tip.0', w: 212, h: 148 },
    list_items: { in: 'item_grp', at: [10, 10], w: 192, cell: BagEquipRender, layout: tile({ columns: 3, gap: 6 }) },
    buffGro: { kind: 'buffs', at: [x + 4, below + 28] },
    talentGro: { kind: 'group', at: [x + 190, below + 28] },
    grp_shbuff: { at: [x + w / 2 - 115, below + 30], w: 230, h: 8, visible: false },
    img_shback: { in: 'grp_shbuff', source: 'ui:bar', w: 230, h: 8 },
    img_shpro: { in: 'grp_shbuff', source: 'ui:bar.fill.F4C566', w: 230, h: 8 },
    boss_time: { kind: 'label', size: 14, color: '#F4C566', stroke: 1.4, align: 'center', in: 'grp_shbuff', at: [0, 10], w: 230 },
    remind_grp: { w, visible: false },
    txt_remind: { size: 18, font: 'title', color: '#FF9A6A', stroke: 1.6, align: 'center', in: 'remind_grp', w, h: 26 },
    grp_hurt: { at: [0, 112], visible: false },
    btn_hurtArrow: { text: '伤害排行', look: 'quiet', in: 'grp_hurt', at: [264, 36], w: 120, h: 36 },
  } as const satisfies Record<string, Part>;
};
