import { expect, it, vi } from 'vitest';
import { cm, uim } from '../src/core/live';
import { all, joinGame, open, pass } from './joined';

for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();

const { zone, stage } = joinGame();
zone.level(80);
pass(40, stage);

it.each<[feature: string, row: number, value: string, window: [type: number, ...tabs: number[]], says: string]>([
  ['founding a guild', 3, '1#5000', [705], '5000'],
  ['room in a guild', 37701, '9&1#77', [675], '成员上限增加9人'],
  ['escorts', 9604, '1#7', [766, 1], '今日劫镖次数:0/7'],
  ['the sleeping dragon', 370002, '14#水龙&101#火龙', [422], '火龙'],
  ['the dragon chest', 424003, '77', [458], '每真充77元可开启一次宝箱'],
  ['the news of a boss', 38602, '甲地#2104&乙地#2201', [722], '乙地'],
  ['the cruise', 135642, '77', [693], '77分钟无操作自动巡航'],
  ['potions', 990101, '1138#1139#1137', [579, 1], '灵羽'],
  ['the bowl of treasures', 135312, '9', [629, 2], '剩余次数：9/9'],
  ['nests', 44106, '1#小巢|2#大巢', [412], '大巢'],
  ['mind arts', 370007, '甲心&&2001&2008&9001;乙心&&2011&2018&9002', [495], '乙心'],
  ['new players', 20001, '200', [702], '新手保护中，其他玩家无法攻击你。'],
])('shows what operators set for %s', (_, row, value, window, says) => {
  const shown = () => {
    const found = all(says, open(stage, ...window)).length > 0;
    uim.hide(window[0]);
    return found;
  };
  const before = shown();
  Object.assign(cm.global, { [row]: { value } });
  expect([before, shown()]).toEqual([false, true]);
});
