import type { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import type { Part } from '../../engine/skin';
import { helpKey } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import '../../ui/figures/BossFigure';
import './Revival';

/** The room that the boss window gives its pages, and what a page has left below a row of tabs. */
export const PAGE = { w: 824, h: 508 } as const;
export const TABS = 46;
export const LOWER = { w: PAGE.w, h: PAGE.h - TABS } as const;
export const belowTabs = { kind: 'group', at: [0, TABS], ...LOWER } as const;

const STAGE = { x: 212, w: 340 } as const;
const SIDE = { x: 564, w: 260 } as const;
/** Where the lines about the boss begin, below what it gives. */
const LINES = 186;
const PITCH = 23;

/** Says why nobody stands on the maps that servers share. */
export const closedMaps = { kind: 'label', size: 14, color: '#FF7A66', align: 'center', text: '跨服地图尚未开启', visible: false } as const;

/** Three items a row. */
export const rewards = { kind: 'list', cell: BagEquipRender, layout: tile({ columns: 3, gap: 20, rowGap: 8 }) } as const satisfies Part;

/** A boss page: who is there at the left, the chosen one in the middle, what it gives at the right. */
// biome-ignore lint/suspicious/noExplicitAny: the rows are typed where the list is filled
export const board = (h: number, cell: new () => ItemRenderer<any>, below = 0) =>
  ({
    scro_list: { at: [0, 0], w: 208, h },
    list_boss: { in: 'scro_list', cell, layout: vertical({ gap: 6 }) },
    model_grp: { kind: 'boss', at: [STAGE.x, 0], w: STAGE.w, h: h - below },
    img_side: { source: 'ui:inset', at: [SIDE.x, 0], w: SIDE.w, h: h - 58 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [SIDE.x + 14, 12] },
    scro_rewards: { at: [SIDE.x + 14, 42], w: 232, h: 128 },
    reward_list: { in: 'scro_rewards', ...rewards },
  }) as const satisfies Record<string, Part>;

/** A line about the boss, from 0 on. */
export const line = (at: number) => ({ size: 14, at: [SIDE.x + 14, LINES + at * PITCH], w: SIDE.w - 28 }) as const;
/** A tick box in the last row of the right part: the left or the right one. */
export const box = (h: number, place: 0 | 1 = 0) => ({ kind: 'check', at: [SIDE.x + 14 + 120 * place, h - 92] }) as const;
/** The one lit button of the page, and a quiet one beside it. */
export const mainButton = (h: number) => ({ look: 'main', at: [SIDE.x + 104, h - 46], w: 156, h: 44 }) as const;
export const quietButton = (h: number) => ({ look: 'quiet', at: [SIDE.x, h - 46], w: 96, h: 44 }) as const;
export const help = { ...helpKey, at: [STAGE.x + STAGE.w - 46, 6] } as const;
