import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import '../../game/features';
import { UIData } from '../../core/UIData';
import { Long } from '../../net/Long';
import { ChatModel } from '../../net/modules/ChatModel';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import type { In } from '../../net/records';
import { testWindows } from '../../ui/testWindows';
import { FuzhanCtrl } from './FuzhanCtrl';
import type { FuzhanGamePanel } from './FuzhanGamePanel';
import type { FuzhanMasterPanel } from './FuzhanMasterPanel';
import { FuzhanPop, FuzhanRadio } from './FuzhanPop';
import type { FuzhanMasterRender } from './masterRows';
import { FuzhanResultDialog } from './results';

const id = (value: number): Long => Long.createLongFromNumber(value);
const HUB = 331;
const reward = (rank: number) => ({ type: 4, rank, item: `${rank}#1`, item2: `${rank + 2}#1` });
const tables = {
  global: { 45206: { value: '7' } },
  conditions: { 7: { conditionType: 9, conditionParam: 1 } },
  item: Object.fromEntries([1, 2, 3, 4, 6].map(item => [item, { 0: item }])),
  fzRewardConfig: { 4: { 1: reward(1), 2: reward(2) } },
  xiandaoreward: { 1: { 1: { id: 1, param: 50, reward: '1#1' }, 2: { id: 2, param: 100, reward: '2#1' } } },
};
const master = (roleId: number) => ({ roleId: id(roleId), roleName: `${roleId}`, rank: 1, sex: 1, career: 1, index: 1, result: 0 });
const at = (hour: number, minute: number, day = 4): void => {
  gd.serv.servertime = Date.UTC(2026, 2, day, hour - 8, minute, 10) - clock.now;
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  requests(ServerwarModel.ins(), 'send5', 'send7', 'send14', 'send16', 'send19', 'send20');
  gd.serv.openDay = 90;
  gd.player.roleName = '甲';
  gd.union.unionInfo = { unionId: id(1), unionName: '', leaderName: '甲' } as never;
  gd.serverWar.getDateInfo({ month: 3, dateList: [4, 5, 6, 7, 8, 9, 10, 14, 15] });
  Object.assign(gd.serverWar, {
    actUnionIdList: [id(1)],
    curEnemyUnionId: id(5),
    curMineTeam: [1, 2, 3, 4, 5].map(master),
    curEnemyTeam: [master(6)],
  });
});
afterEach(() => world.close());

it('shows the battle that is fought, and goes on to the next one by itself', () => {
  const pageAt = (hour: number, minute: number): string => {
    at(hour, minute);
    world.uim.hide(HUB);
    return world.open(FuzhanPop, null, HUB).page!.constructor.name;
  };
  expect([pageAt(20, 0), pageAt(21, 35)]).toEqual(['FuzhanGamePanel', 'FuzhanMasterPanel']);
  world.pass(60_000);
  expect((world.uim.getUI(HUB) as FuzhanPop).page!.constructor.name).toBe('FuzhanMizhenPanel');
});

it('leads to the battle of a world day from wherever the player looks when the line-ups come', () => {
  const page = () => (world.uim.getUI(HUB) as FuzhanPop).page!.constructor.name;
  const battle = { selfOrderList: [], targetOrderList: [], targetUnionId: id(5) } as unknown as In<237013>;
  at(21, 31, 14);
  const { team, rule, dq } = FuzhanRadio;
  const seen = [undefined, FuzhanRadio.world, team, rule, dq].map(tab => {
    gd.serverWar.curEnemyUnionId = tab === dq ? id(4) : undefined;
    world.uim.hide(HUB);
    if (tab) world.open(FuzhanPop, new UIData(null, tab), HUB);
    gd.serverWar.updateCurTeamInfo(battle);
    world.pass();
    return page();
  });
  world.pass(6 * 60_000);
  expect([new Set(seen), page()]).toEqual([new Set(['FuzhanMasterPanel']), 'FuzhanMizhenPanel']);
});

it('makes room for the next season as soon as the zone has ended one', () => {
  at(20, 0);
  const page = world.open(FuzhanPop, null, HUB).page as FuzhanGamePanel;
  const seasonAfter = (state: number): boolean => {
    gd.serverWar.getCleanState(state);
    return !page.img_next.visible;
  };
  expect([0, -1, 0].map(seasonAfter)).toEqual([true, false, true]);
});

it('lets the leader swap two masters in the first minute, and hides masters that are not revealed', () => {
  const sent = requests(ServerwarModel.ins(), 'send10');
  at(21, 30);
  const { list_own, list_enemy } = world.open(FuzhanPop, null, HUB).page as FuzhanMasterPanel;
  const rows = () => list_own.cells as FuzhanMasterRender[];
  const tap = (row: number): void => {
    world.tap(rows()[row]!.img_change);
    world.pass();
  };
  tap(1);
  expect(rows().map(row => row.img_sel.visible)).toEqual([false, true, false, false, false]);
  for (const row of [1, 3, 0]) tap(row);
  expect(sent).toEqual([['send10', 4, 1]]);
  expect((list_enemy.cells as FuzhanMasterRender[]).map(row => row.txt_name.text)).toEqual(['S0.6', ...Array(4).fill('待揭晓...')]);
  gd.union.unionInfo!.leaderName = '乙';
  gd.serverWar.mastersSwapped();
  expect(rows()[0]!.img_change.visible).toBe(false);
});

it.each([
  ['甲', 1, 1],
  ['乙', 1, 3],
  ['乙', 0, 4],
])('with %s as the leader, result %i pays the player item %i', (leaderName, isWin, item) => {
  at(21, 50);
  gd.union.unionInfo!.leaderName = leaderName;
  const dialog = world.open(FuzhanResultDialog, new UIData({ selfScore: 1, targetScore: 2, isWin, playerScoreList: [] }));
  expect(dialog.list_reward.data.items.map(({ itemId }) => itemId)).toEqual([item]);
});

it('pays personal points step by step, and lets the player speak only after a pause', () => {
  const said = requests(ChatModel.ins(), 'send3');
  at(21, 40);
  const page = world.open(FuzhanCtrl);
  const earn = (personScore: number, ...hasReward: number[]) => {
    gd.serverWar.getMizhenInfo({ personScore, hasReward });
    return [page.txt_score.text, page.btn_get.label, page.btn_get.enabled];
  };
  expect([earn(60), earn(60, 1), earn(500, 1, 2)]).toEqual([
    ['个人积分：60/50', '领取', true],
    ['个人积分：60/100', '领取', true],
    ['个人积分：500/100', '已领完', false],
  ]);
  const now = Math.floor((gd.serv.servertime + clock.now) / 1000);
  gd.serverWar.updateMazeBattleTime({ time1: 0, time2: now + 90 });
  gd.chat.nextMsgTime = now + 4;
  world.pass(1000);
  expect([page.grp_order0, page.grp_order1].map(order => order.touchEnabled)).toEqual([false, false]);
  world.pass(4000);
  world.tap(page.grp_order1);
  expect(said).toEqual([['send3', Long.Zero, 2, '我正在前往翡翠荣耀旗', [], []]]);
});
