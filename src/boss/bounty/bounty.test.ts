import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { cm, gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import '../../game/features';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { testWindows } from '../../ui/testWindows';
import { XSGoals } from './XSGoals';

const goal = (id: number, type: number, link?: string) => [id, { id, type, count: 10, goInfo: `目标${id}`, link }] as const;
const kind = (type: number, goals: string, condition = '') => [
  type,
  { type, typeName: `第${type}类`, condition, goal: goals, tips: '狼&虎' },
];
const tables = {
  conditions: { 7: { conditionType: 1, conditionParam: 999 }, 480003: { conditionType: 1, conditionParam: 999 } },
  goals: Object.fromEntries([goal(1, 1), goal(2, 1), goal(3, 105, '1#549#0'), goal(4, 104, '1#549#0'), goal(5, 105, '1#549#3')]),
  xsGoals: Object.fromEntries([kind(1, '1'), kind(2, '1#2'), kind(3, '1#2#4'), kind(4, '1', '7'), kind(12, '3'), kind(13, '1#4#3')]),
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  Object.assign(gd.xuanShang, { curType: -1, curGoal: {}, hasGoalRewards: {} });
});
afterEach(() => world.close());

test.each([
  ['nothing is known', -1, '第1类', 1],
  ['two goals', 2, '第2类', 2],
  ['many goals', 3, '第3类', 1],
  ['a kind that is not listed yet', 4, '第3类', 1],
])('shows the present kind: %s', (_, curType, name, pictures) => {
  gd.xuanShang.curType = curType;
  const page = world.open(XSGoals);
  const shown = [page.grp_0, page.grp_1].filter(group => group.visible).length;
  expect([cm.xsGoals[Number(page.list_radio.selectedIndex) + 1]?.typeName, shown]).toEqual([name, pictures]);
  expect(page.list_goals.data.length).toBe(name === '第3类' ? 3 : 0);
});

it('claims what is done, once', () => {
  const asked = requests(XuanshangModel.ins(), 'send13');
  gd.xuanShang.curGoal = { 1: 10 };
  const page = world.open(XSGoals);
  expect([page.btn.label, page.btn_red.visible, page.autoCall.visible, page.zanzu_tip.visible]).toEqual(['领取奖励', true, false, false]);
  world.tap(page.btn);
  gd.xuanShang.hasGoalRewards = { 1: true };
  gd.xuanShang.curType = 1;
  letTell(gd.xuanShang, 'goals');
  world.tap(page.btn);
  expect([asked, page.btn.label, page.btn.enabled]).toEqual([[['send13', 1]], '已领取', false]);
});

test.each([
  [12, {}, 1],
  [13, { 1: 10 }, 2],
  [13, { 1: 10, 4: 10 }, 1],
])('the way to the goals of kind %i is shown there', (curType, curGoal, guide) => {
  Object.assign(gd.xuanShang, { curType, curGoal });
  gd.player.bossGuideType = 0;
  const page = world.open(XSGoals);
  world.live({ uim: Object.assign(Object.create(world.uim), { showOrHide: () => undefined, show: () => undefined }) });
  world.tap(page.btn);
  world.live({ uim: world.uim });
  expect(gd.player.bossGuideType).toBe(guide);
});
