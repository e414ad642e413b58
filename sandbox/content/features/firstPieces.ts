import type { Content } from '../Content';
import { reward } from '../goods';

const ACTIVITY = 419;
/** Nothing lists it: a window of its own reads its name. */
const UNLISTED = 98;
const FIRST = 46_420;
const PIECES: [piece: string, goods: string][] = [
  ['赤铜阔刀', '灵羽 2'],
  ['赤铜月杖', '灵羽 2'],
  ['赤铜长剑', '灵羽 2'],
  ['玄铁战甲', '赤晶 1'],
];

/** Pieces whose first finder is rewarded. */
export function write(c: Content): void {
  c.row('activitys', ACTIVITY, { id: ACTIVITY, group: UNLISTED, showType: 0, name: '首得有礼' });
  for (const [at, [piece, goods]] of PIECES.entries()) {
    const id = FIRST + at;
    c.row('huishouQuanFu', id, { id, activityId: ACTIVITY, sort: at, count: 1, showId: c.id('item', piece), reward: reward(c, goods) });
  }
}
