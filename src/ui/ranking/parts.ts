import { vertical } from '../../engine/layouts';
import type { Part } from '../../engine/skin';
import { helpKey } from '../help';
import { RankRow, ROW } from './RankRow';

const head = (text: string, x: number, w: number, align: 'left' | 'right' | 'center' = 'left') =>
  ({ kind: 'label', text, style: 'column', align, at: [x, 0], w, in: 'grp_head' }) as const satisfies Part;

/** A window with a ranking is so large. */
export const RANKING = { w: ROW.w + 40, h: 560 } as const;

/** A list of places between its heads and the line of the player himself. */
export const rankingParts = {
  btn_close: {},
  grp_head: { at: [20, 62], w: ROW.w, h: 22 },
  cap_rank: head('名次', 8, 60, 'center'),
  cap_name: head('玩家', 84, 180),
  scroll: { kind: 'scroller', at: [20, 88], w: ROW.w, h: 394 },
  list: { kind: 'list', in: 'scroll', cell: RankRow, empty: '还没有人上榜', layout: vertical({ gap: 6 }) },
  grp_zj: { at: [20, 490], w: ROW.w, h: 52 },
  img_own: { in: 'grp_zj', source: 'ui:plate.lit', w: ROW.w, h: 52 },
  txt_rank: { in: 'grp_zj', size: 17, font: 'title', align: 'center', valign: 'middle', at: [6, 0], w: 64, h: 52 },
  txt_name: { in: 'grp_zj', size: 16, color: '#F4EAD3', valign: 'middle', at: [84, 0], w: 240, h: 52 },
  txt_lv: { in: 'grp_zj', size: 16, color: '#F4C566', align: 'right', valign: 'middle', at: [330, 0], w: 212, h: 52 },
} as const satisfies Record<string, Part>;

export const valueHead = (text: string) => head(text, 400, 142, 'right');
export const rewardHead = head('奖励', 286, 100);
/** In the head of a window, beside its cross: its rules. */
export const rulesButton = { ...helpKey, right: 40, top: 3 } as const satisfies Part;

/** The player's own place, or that he has none. */
export const ownPlace = (place: number | undefined): string | number => place || '未上榜';
