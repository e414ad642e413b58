import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gd } from '../core/live';
import type { Image } from '../engine/Image';
import type { ItemRenderer } from '../engine/List';
import { Long } from '../net/Long';
import { ActivityModel } from '../net/modules/ActivityModel';
import { OnHookRobotModel } from '../net/modules/OnHookRobotModel';
import { testWindows } from '../ui/testWindows';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { OffLineHand } from './offline/OffLineHand';
import '../game/features';
import { AIGuaJi } from './robot/AIGuaJi';
import { AIGuaJiLog } from './robot/AIGuaJiLog';
import { SelectMap } from './robot/SelectMap';

let world: ReturnType<typeof testWindows>;

beforeEach(() => {
  const map = (id: number, group: number) => [
    id,
    { id, name: `图${id}`, group, groupName: `组${group}`, condition: '', xunhangCondition: 2 },
  ];
  world = testWindows({
    map: Object.fromEntries([map(1, 1), map(2, 1), map(3, 2)]),
    recharge: { 40013: { id: 40013, rmb: 30 } },
    offline: Object.fromEntries([1, 2, 3, 4, 5].map(id => [id, { id, name: `山${id}` }])),
    conditions: { 1: { conditionType: 1, conditionParam: 1, txt: '' }, 2: { conditionType: 17 } },
  });
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

const panel = (more = {}) =>
  gd.aiguaji.setPanelData({
    needBack: 0,
    needRecycle: 1,
    mapCfgId: 3,
    needBuyPotion: 0,
    needOnHook: 1,
    todayCanGetTime: 60,
    totalLeftTime: 3600,
    endTime: 90_000_000,
    ...more,
  });

test('the robot is bought first; with a card its button switches it, and its times are told', () => {
  const buy = vi.spyOn(Logic, 'toPayByCfg').mockReturnValue(undefined);
  const send = vi.spyOn(OnHookRobotModel.ins(), 'send3').mockReturnValue(undefined);
  const page = world.open(AIGuaJi);
  panel({ endTime: 0 });
  expect([page.btn_go.label, page.residueTime.text]).toEqual(['30元激活', '当前剩余时间 00:00:00']);
  world.tap(page.btn_go);
  expect(buy).toHaveBeenCalledOnce();
  panel();
  expect([page.btn_go.label, page.residueTime.text]).toEqual(['关闭挂机', '当前剩余时间 01:00:00']);
  world.tap(page.btn_go);
  panel({ needOnHook: 0 });
  world.tap(page.btn_go);
  world.pass();
  world.tap((page.list_habits.cells[1] as unknown as { txt_set: never }).txt_set);
  expect(send.mock.calls).toEqual([
    [5, 0],
    [5, 1],
    [2, 0],
  ]);
});

test('the report colours what went wrong', () => {
  const page = world.open(AIGuaJiLog);
  const entry = (type: number) => ({ time: Long.createLongFromNumber(0), context: `事${type}`, type });
  const counts = { OnHookTotalTime: 1, leftOnHookTime: 1, killMonsterCount: 1, dieCount: 1, beFightCount: 1, recycleCount: 1 };
  const text = vi.spyOn(page.log_txt, 'html', 'set');
  gd.aiguaji.setLog({ logData: [entry(7), entry(8)], ...counts, pickUpItemCount: 1 });
  expect(text.mock.calls[0]![0]).toBe(
    [7, 8].map((type, at) => `1970-1-1 08:00:00\n${Html.str(`事${type}`, [Html.New106, Html.New101][at]!)}`).join('\n'),
  );
});

test('the robot goes to another map, never to its own once more', () => {
  const send = vi.spyOn(OnHookRobotModel.ins(), 'send3').mockReturnValue(undefined);
  panel({ mapCfgId: 1 });
  const window = world.open(SelectMap);
  expect(window.list_groups.selectedIndex).toBe(1);
  world.tap(window.list_groups.cells[0]!);
  world.pass();
  for (const cell of window.list_maps.cells as ItemRenderer[]) world.tap(cell);
  expect(send.mock.calls).toEqual([[3, 2]]);
  panel({ mapCfgId: 2 });
  world.pass();
  expect(window.list_maps.cells.map(cell => (cell as unknown as { img_check: Image }).img_check.source)).toEqual([
    'ui:check.off',
    'ui:check.on',
  ]);
});

const found = (itemId: number, count: number) => ({ itemId, count: Long.createLongFromNumber(count) });
const record = {
  remainTime: 0,
  vipTime: Long.createLongFromNumber(1e15),
  count: 0,
  itemIds: [found(20, 100), found(41, 50)],
  hangId: 3,
  nowId: 3,
  offTime: 60,
};
const gather = (more = {}) =>
  Object.assign(gd.activity, { isFirstOpenLim: {}, off_hour: 8, all_off_time: 24, off_condition: '1', offline: { ...record, ...more } });

test('the ladder of maps begins where the character gathers; sums of money are no cells', () => {
  gather();
  const page = world.open(OffLineHand);
  const rows = page.map_list.data.items as { id: number }[];
  expect(rows.map(({ id }) => id)).toEqual([3, 4, 5, 1, 2]);
  expect(page.txt_map.text).toBe('山3（挂机中）');
  expect([page.enter_btn.visible, page.txt_lock.visible, page.check_map.visible]).toEqual([true, false, false]);
  expect([page.txt_yuanbao.text, page.reward_list.data.length]).toEqual(['150', 0]);
});

test.each([
  ['none left', {}, true, '8小时', '0小时0分钟'],
  ['room for one more', { remainTime: 16 * 3600 }, true, '8小时', '16小时'],
  ['no room', { remainTime: 16 * 3600 + 1 }, false, '0小时', '16小时'],
  ['claimed today', { count: 1 }, false, '0小时', '0小时0分钟'],
])('time can be claimed while there is room for it: %s', (_, more, offered, hours, left) => {
  gather(more);
  const page = world.open(OffLineHand);
  expect(page.gettime_btn.visible).toBe(offered);
  expect(page.showtxt.text).toMatch(new RegExp(`可领取挂机时间：${hours}\\s+剩余离线挂机时间：${left}`));
});

test('a tick on a map that is open sends the character there, no tick sends nothing and keeps where it is', () => {
  const send = vi.spyOn(ActivityModel.ins(), 'send173').mockReturnValue(undefined);
  gather({ hangId: 1, nowId: 4 });
  const page = world.open(OffLineHand);
  world.tap(page.map_list.cells[1]!);
  world.tap(page.check_map);
  world.tap(page.check_map);
  world.tap(page.map_list.cells[0]!);
  world.tap(page.check_map);
  expect([send.mock.calls, page.check_map.selected]).toEqual([[[2]], true]);
});
