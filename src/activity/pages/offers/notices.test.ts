import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../../../core/live';
import '../../../game/features';
import { testWindows } from '../../../ui/testWindows';
import { standingOf } from './assistants/subscription';
import { bookPages } from './cards/ActivityDrawCardBook';
import { rebateTips } from './notices/FanLiTipsDialog';
import { nextBox, SpecialActivityAlert } from './notices/notices';

const NOW = 1_700_000_000;
const DAY = 86_400;

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ activitygoals: {}, goals: {}, conditions: {}, item: {}, global: {} });
  gd.serv.servertime = NOW * 1000;
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

it('tells what each higher step of the rebate would bring for all days of the role', () => {
  const steps = [
    [0, 1],
    [100, 3],
    [500, 8],
    [1000, 15],
  ] as const;
  cm.forlifeRebate = Object.fromEntries(steps.map(([tired, money], at) => [at + 1, { id: at + 1, tired, money, item2: `${at + 1}#2` }]));
  gd.recharge.rebateData = { totalMoney: 300, totalReward: [] };
  gd.serv.createDay = 4;
  const tips = rebateTips().map(({ missing, packet, items }) => [
    missing,
    packet,
    ...items.map(({ itemId, count }) => `${itemId}x${count}`),
  ]);
  expect(tips).toEqual([
    [200, 20, '3x8'],
    [700, 48, '3x8', '4x8'],
  ]);
});

it.each([
  ['the first box', 6, 600, { missing: 4, box: 10, isFirst: true }],
  ['the next sum of the day', 99, 2000, { missing: 10, box: 30, isFirst: false }],
  ['the smallest sum on a new day', 99, 0, { missing: 6, box: 6, isFirst: false }],
])('tells what is missing for %s', (_, allChargeState, dayTotalRecharge, expected) => {
  Object.assign(gd.recharge, { allChargeState, dayTotalRecharge, needMoney: [6, 30, 98] });
  expect(nextBox()).toEqual(expected);
});

it.each([
  ['was never bought', undefined, 'new'],
  ['has five days and a second', 5 * DAY + 1, 'running'],
  ['has five days', 5 * DAY, 'renewable'],
  ['is over', -1, 'over'],
])('an assistant that %s', (_, left, standing) => {
  if (left !== undefined) gd.activity.aiAssist = { 7: [{ rechargeId: 3, time: NOW + left }] };
  expect(standingOf({ id: 7, recharge: 3, ai: 1, day2: 5 })).toBe(standing);
});

it.each([
  [0, [1, 2]],
  [3, [1, 2]],
  [8, [1, 2, 3]],
])('shows on day %i of the zone the cards of the stages that have begun', (day, cards) => {
  cm.global = { 135327: { value: '1|5|9' }, 135332: { value: '1#2|3|4' }, 135331: { value: '|7|' } } as never;
  const [first, second] = bookPages(day);
  expect([first!.cards, second!.cards]).toEqual([cards, day === 8 ? [7] : []]);
});

it('tells of a great boss as long as it lives', () => {
  Object.assign(cm.global, { 38601: { value: 90 }, 38603: { value: '{0}' } });
  gd.activity.updateSpecialBoss(NOW);
  const before = world.open(SpecialActivityAlert, null, 722).txt_desc.text;
  gd.activity.updateSpecialBoss(0);
  expect([before, !!world.uim.getUI(722)]).toEqual(['1分29秒', false]);
});
