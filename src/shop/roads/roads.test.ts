import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { NewfakevipModel } from '../../net/modules/NewfakevipModel';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { NewFakeVipPanel } from '../vip/NewFakeVipPanel';
import { XunbaoChaptersPanel, type XunbaoCommonSmallRender } from './chapters';
import { EquipRoadPanel } from './EquipRoadPanel';
import { refusal } from './XunbaoRoadPanel';

const row = (level: number, type: number, more = {}) => [
  level,
  { level, type, name: `${level}`, txt: 0, goal: `${level}01#${level}02`, ...more },
];
const killSB = Object.fromEntries([row(0, 1), row(1, 1), row(2, 1), row(3, 2), row(4, 2, { close: 1 }), row(5, 2)]);
const HUB = 577;
const [OPEN, READY, TAKEN] = [0, 1, 2];

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ killSB });
  const checks = ['checkNewFakeVipHint', 'checkNewFakeVipHint2', 'checkRoleReinLevelUp'].map(name => [name, () => undefined]);
  Object.assign(gd.angler, Object.fromEntries(checks));
});
afterEach(() => world.close());

/** The states of the rewards, from level 1 on. */
const reach = (...states: number[]) =>
  gd.newFakeVipData.initData({
    hasUseItemCount: 0,
    fakeVipList: states.map((isReceivePrize, at) => ({ level: at + 1, isReceivePrize, fakeVipGoalBean: [] })),
  });

test.each([
  ['the one whose reward waits', [TAKEN, TAKEN, READY, READY, OPEN], 3, '领取奖励'],
  ['the next one', [TAKEN, TAKEN, TAKEN, OPEN, OPEN], 4, '无法领取'],
])('shows of the trials %s, with the goals that lead there', (_, states, level, label) => {
  reach(...states);
  const { road } = world.open(EquipRoadPanel);
  expect(road.list_goals.data.items).toEqual([1, 2].map(at => ({ lv: level - 1, goalId: (level - 1) * 100 + at })));
  expect(road.btn_reward.label).toBe(label);
});

it('offers no reward at the end of the road, nor before it begins', () => {
  reach(TAKEN, TAKEN, TAKEN, TAKEN, TAKEN);
  const page = world.open(EquipRoadPanel);
  expect([page.road.btn_reward.visible, page.img_end.visible]).toEqual([false, true]);
  reach(OPEN, OPEN, OPEN, OPEN, OPEN);
  expect([page.road.btn_reward.visible, page.img_end.visible]).toEqual([false, false]);
});

it('offers a reward as soon as it is reached, at the level that the player looks at', () => {
  reach(TAKEN, OPEN);
  const page = world.open(NewFakeVipPanel);
  world.tap(page.list_levels.cells[1]!);
  expect([page.curSelectLv, page.btn_reward.label]).toEqual([2, '无法领取']);
  reach(READY, READY);
  expect([page.curSelectLv, page.btn_reward.label]).toEqual([2, '先领上一档']);
  reach(TAKEN, READY);
  expect([page.curSelectLv, page.btn_reward.label]).toEqual([2, '领取奖励']);
});

it('leaves the roads with a reward that wants it, without waiting for the answer', () => {
  const sent = requests(NewfakevipModel.ins(), 'send3');
  reach(TAKEN, TAKEN, TAKEN, READY, OPEN);
  const page = world.open(EquipRoadPanel, null, HUB);
  world.tap(page.road.btn_reward);
  expect([sent, world.uim.getUI(HUB)]).toEqual([[['send3', 4]], undefined]);
});

test.each([
  [3, undefined],
  [4, '请先领取前面的章节奖励'],
  [5, '请先完成前面的章节任务'],
])('level %i of the road: %s', (level, why) => {
  reach(TAKEN, TAKEN, READY, OPEN, OPEN);
  expect(refusal(killSB[level])?.text).toBe(why);
});

it('lets everybody look at all levels once the road has ended', () => {
  reach(TAKEN, TAKEN, TAKEN, TAKEN, TAKEN);
  expect(refusal(killSB[4])).toBeUndefined();
});

it('opens a chapter far down a long list with its level', () => {
  for (let level = 3; level < 120; level++) Object.assign(killSB, Object.fromEntries([row(level, 2, { group: level })]));
  reach(...Array.from({ length: 119 }, (_, at) => (at < 99 ? TAKEN : OPEN)));
  const page = world.open(XunbaoChaptersPanel);
  expect([page.road.visible, page.txt_closed.visible]).toEqual([true, false]);
});

it('opens no chapter beyond the one that the player has reached, and no level beyond the next', () => {
  for (const [level, row] of Object.entries(killSB)) Object.assign(row as object, { group: Number(level) < 5 ? 1 : 2 });
  reach(TAKEN, TAKEN, READY, OPEN, OPEN);
  const page = world.open(XunbaoChaptersPanel);
  const [first, second] = page.list_chapters.cells as XunbaoCommonSmallRender[];
  const opened = () => [first!.list_levels.data.length, second!.list_levels.data.length, first!.list_levels.selectedIndex];
  expect(opened()).toEqual([2, 0, 0]);
  world.tap(second!.btn_chapter);
  world.pass();
  world.tap(first!.list_levels.cells[1]!);
  world.pass();
  expect([opened(), world.notices]).toEqual([[2, 0, 0], [['err', '请先领取前面的章节奖励', 0xff0000]]]);
});
