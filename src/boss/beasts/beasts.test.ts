import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { Logic } from '../../util/Logic';
import '../../game/features';
import { ShengShouBKPanel } from './ShengShouBKPanel';
import { ShengShouSLPanel } from './ShengShouSLPanel';

const HOLDS = 1;
const FAILS = 2;
const BARS = 3;
const STONE = 5;
const conditions = {
  [HOLDS]: { conditionType: 1, conditionParam: 0 },
  [FAILS]: { conditionType: 1, conditionParam: 999 },
  [BARS]: { conditionType: 67, conditionParam: 1, txt: '尚有封印' },
};
const MIDNIGHT = 1_000_000;

/** Three floors of each beast, of which some are open, and a trial behind each. The lowest can be hidden. */
const floors = (open: number, hidden: number) =>
  [61, 62, 63, 64].flatMap(groupId =>
    [1, 2, 3].map(param => {
      const id = groupId * 10 + param;
      return {
        id,
        groupId,
        param,
        monsterId: id,
        condition: param <= open ? HOLDS : param === 3 ? `${FAILS}&${BARS}` : FAILS,
        deliver1: id,
        xscondition: param <= hidden ? FAILS : HOLDS,
      };
    }),
  );
const trials = [1, 2, 3, 4].flatMap(param =>
  [1, 2, 3].map(sequence => ({
    id: param * 10 + sequence,
    duplicateType: 95,
    param,
    sequence,
    monsterId: 5,
    condition: HOLDS,
    needitems: `${STONE}#2`,
  })),
);
const byId = (rows: readonly { id: number }[]) => Object.fromEntries(rows.map(row => [row.id, row]));

let world: ReturnType<typeof testWindows>;
function begin(open: number, hidden = 0): void {
  world = testWindows({
    conditions,
    xingdou: byId(floors(open, hidden)),
    duplicate: byId(trials),
    item: { [STONE]: [STONE, '晶石'] },
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    global: { 630001: { value: '100#1&800#2' } },
    bossTiaoZhan: {
      1: { type: 1, type1: 120, type2: 1, showid: 7, deliver: 70, condition: HOLDS },
      2: { type: 2, type1: 121, type2: 1, mapid: 9, deliver: 90, condition: FAILS },
    },
  });
  Object.assign(gd.serv, { servertime: MIDNIGHT * 1000 - clock.now, curZeroTime: MIDNIGHT * 1000, curWeekDay: 2 });
  gd.bag.getCount = () => 0;
  requests(WorldGardenModel.ins(), 'send8', 'send10');
  requests(XuanshangModel.ins(), 'send3');
}
const attempts = (...groups: number[]): void => {
  gd.boss.worldGardenBossNum = groups.map(groupId => ({ groupId, count: 1, buyCount: 0, isActive: 0, add2Time: 0, countLimit: 5 }));
};
beforeEach(() => begin(2));
afterEach(() => {
  vi.restoreAllMocks();
  world.close();
});

it.each([
  ['of the day', 2, [61, 62], {}, '白虎试炼'],
  ['whose trial is free, when that of the day is spent', 2, [61], { 31: 1 }, '朱雀试炼'],
  ['of the day, when nothing is left anywhere', 3, [], {}, '朱雀试炼'],
  ['that comes first, at the weekend', 6, [62], {}, '青龙试炼'],
])('opens the beast %s', (_, curWeekDay, groups, free, label) => {
  requests(DuplicateModel.ins(), 'send44');
  Object.assign(gd.serv, { curWeekDay });
  attempts(...groups);
  gd.boss.dupCountData = free;
  const { top_list } = world.open(ShengShouSLPanel);
  expect(top_list.selectedItem?.label).toBe(label);
});

it('chooses once the counts have come, unless the player has chosen by then', () => {
  requests(DuplicateModel.ins(), 'send44');
  const labels = [false, true].map(isChosen => {
    Object.assign(gd.boss, { worldGardenBossNum: [], dupCountData: {} });
    const { top_list } = world.open(ShengShouSLPanel);
    if (isChosen) world.tap(top_list.cells[3]!);
    attempts(62);
    gd.boss.updateDuplicateCount({ duplicateId: 31, count: 1 });
    const label = top_list.selectedItem?.label;
    world.uim.hide(5000);
    return label;
  });
  expect(labels).toEqual(['白虎试炼', '玄武试炼']);
});

it('opens the highest floor, lets the player look at closed ones, and chooses the trial where it can be entered', () => {
  const sent = requests(DuplicateModel.ins(), 'send44', 'send2');
  attempts(62);
  gd.boss.dupCountData = { 23: 2 };
  const page = world.open(ShengShouSLPanel);
  const seen = [page.list_Btn.selectedIndex, page.list_boss.selectedIndex, page.lab_leftTimes.text, page.cost.visible];
  world.tap(page.list_Btn.cells[2]!);
  world.pass();
  const [boss, trial] = page.list_boss.cells as unknown as { txt_state: { text: string } }[];
  const closed = [page.list_boss.selectedIndex, page.lab_leftTimes.text, boss!.txt_state.text, trial!.txt_state.text];
  sent.length = 0;
  world.tap(page.btn_go);
  expect([seen, closed, sent]).toEqual([[1, 0, '剩余归属次数：1/5', false], [1, '免费次数：2', '尚有封印', '已刷新'], [['send2', 23]]]);
});

it('leads to the highest trial as long as only the first floor is open, and tells what it costs', () => {
  world.close();
  begin(1);
  requests(DuplicateModel.ins(), 'send44');
  const page = world.open(ShengShouSLPanel);
  expect([page.list_Btn.selectedIndex, page.cost.visible, page.lab_leftTimes.text]).toEqual([2, true, '']);
});

it('shows behind each floor its own trial, also when a lower floor is not listed', () => {
  world.close();
  begin(1, 1);
  requests(DuplicateModel.ins(), 'send44');
  const page = world.open(ShengShouSLPanel);
  const trial = () => (page.list_boss.data.items.at(-1) as { sequence?: number }).sequence;
  const seen = [page.list_Btn.selectedIndex, trial()];
  world.tap(page.list_Btn.cells[0]!);
  expect([...seen, trial()]).toEqual([1, 3, 2]);
});

const EVENING = 20 * 3600 + 30 * 60;
it.each([
  ['Saturday before it comes', 6, EVENING - 60, true, '1分'],
  ['Saturday while it is there', 6, EVENING + 600, true, '已复活'],
  ['Saturday once it has fallen', 6, EVENING + 600, false, '23小时50分'],
  ['Saturday after its time', 6, EVENING + 1200, true, '23小时40分'],
  ['Sunday after its time', 7, EVENING + 1800, true, '下周六20:30开启'],
  ['Wednesday', 3, EVENING + 600, true, ''],
])('tells on %s when the boss of the weekend comes', (_, curWeekDay, second, isUp, text) => {
  Object.assign(gd.serv, { curWeekDay, servertime: (MIDNIGHT + second) * 1000 - clock.now - 50 });
  gd.xuanShang.mapMonsterTime = { 9: { reliveTime: 0 } };
  const page = world.open(ShengShouBKPanel);
  gd.xuanShang.setMapMonsterNumber([{ mapId: 9, count: Number(isUp) }]);
  expect(page.boss_tip.text).toBe(text);
});

it('travels to the boss of the weekend on any day, and opens the inner vault only with enough points', () => {
  const travel = vi.spyOn(Logic, 'deliverToFindNpc').mockReturnValue(true);
  const page = world.open(ShengShouBKPanel);
  world.tap(page.btn_go);
  expect([page.btn_go.label, travel.mock.calls, page.txt_score.text, page.jd_enter.visible, page.txt_cond.text]).toEqual([
    '周末开启',
    [[70]],
    '0/800',
    false,
    '获得800积分可进入，击杀BOSS抢夺豪华大奖！',
  ]);
});
