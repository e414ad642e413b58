import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gd } from '../../../core/live';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import { daysOf, placed, tabled } from './fund';

const DAY = 86_400;
const FUND = 7;
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const days = Object.fromEntries([1, 2, 3, 4].map(day => [day, { activityId: FUND, day, txt: `${day}`, reward: '', rewardshow: '5#1' }]));
  world = testWindows({ activitys: { [FUND]: { id: FUND, group: 1, showType: 137 } }, payTZ: { [FUND]: days }, item: { 5: { 0: 5 } } });
  gd.serv.curZeroTime = 10 * DAY * 1000;
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

/** A fund on its third day. */
const buy = (hasDrawList: number[], hasAttend = true) =>
  gd.activity.setPayTZData({ activityId: FUND, beginTime: 8 * DAY, endTime: 99 * DAY, hasAttend, hasDrawList });
const faces = () => daysOf(FUND, tabled).map(({ text, status }) => `${text}:${status}`);

test('a fund pays each day up to today once it was bought; claimed days stand last', () => {
  expect(faces()).toEqual(['1:4', '2:4', '3:4', '4:4']);
  buy([0, 1], false);
  expect(faces().every(face => face.endsWith('4'))).toBe(true);
  buy([0, 1]);
  expect(faces()).toEqual(['1:1', '3:1', '4:4', '2:2']);
  const sent = vi.spyOn(ActivityModel.ins(), 'send51').mockReturnValue(undefined as never);
  daysOf(FUND, tabled)[1]!.tap!();
  expect(sent.mock.calls).toEqual([[FUND, 3]]);
});

test('the rewards of the first time end with it', () => {
  const now = () => daysOf(FUND, tabled)[0]!.rewards.length;
  gd.serv.servertime = 1_727_798_399_000;
  expect(now()).toBe(1);
  gd.serv.servertime = 1_727_798_401_000;
  expect(now()).toBe(0);
});

test.each([
  ['behind all others', { 63: 999, 2380: 99 }, [63, 2380, 5, 7], [5, 7, 2380, 63]],
  ['before all others', { 2152: -1, 2: 0, 6: 0 }, [2, 40, 2152, 6], [2152, 2, 6, 40]],
])('some items stand %s', (_where, places, sent, shown) => {
  const items = sent.map(itemId => ({ itemId, count: Long.createLongFromNumber(1) }));
  expect(placed(items, places).map(({ itemId }) => itemId)).toEqual(shown);
});
