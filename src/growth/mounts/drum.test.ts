import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { rewardTiers } from './rewardTiers';
import { ZhanGuPanel } from './ZhanGuPanel';

const row = (group: number, more: object = {}) => ({ type: 4, group, attribute: '1#5', cost: '7#1', ...more });
const tables = {
  conditions: { 1: { conditionType: 1, conditionParam: 0 } },
  item: { 7: {} },
  fashenlv: { 4: { 0: row(0, { attribute: '' }), 1: row(0), 23: row(2), 24: row(2), 50: row(5), 62: row(6), 63: row(6), 90: row(9) } },
  global: { 135615: { value: '23#901|50#902|90#903' }, 135616: { value: 1 } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows(tables);
  gd.fashen.rewardGetCnt = 0;
});
afterEach(() => game.close());

it('gives the reward of the highest stage that was reached, once a day', () => {
  const tiers = () => rewardTiers().map(({ level, nextLevel, reward, bGet, bCome }) => [level, nextLevel, reward, bGet && bCome]);
  gd.fashen.zgstar = 62;
  expect(tiers()).toEqual([
    [2, 5, '901', false],
    [5, 9, '902', true],
    [9, undefined, '903', false],
  ]);
  gd.fashen.rewardGetCnt = 1;
  expect(tiers()[1]).toEqual([5, 9, '902', false]);
});

it.each([
  [0, 0, 0, '暂无属性', '', '2阶开始领取'],
  [23, 0, 3, '', '', '今日可领取'],
  [23, 1, 3, '', '', '今日已领取'],
  [90, 0, 0, '', '已满阶', '今日可领取'],
])('at level %i with %i claims shows %i stars', (level, claims, stars, none, full, reward) => {
  Object.assign(gd.fashen, { zgstar: level, rewardGetCnt: claims });
  const page = game.open(ZhanGuPanel);
  const lit = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9].filter(i => page[`star_${i as 0}`].visible).length;
  expect([lit, page.txt_reward.text]).toEqual([stars, reward]);
  for (const words of [none, full]) expect(page.txt_gains.text).toContain(words);
  expect(page.btn_sj.visible).toBe(!full);
});
