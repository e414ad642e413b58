import { afterEach, beforeEach, expect, it } from 'vitest';
import type { MapPlayRow } from '../config/rows';
import '../game/features';
import { fromZone } from '../control/fromZone';
import { rules } from '../core/doors';
import { gd } from '../core/live';
import { UIData } from '../core/UIData';
import { letTell } from '../data/letTell';
import { requests } from '../data/testGame';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import type { List } from '../engine/List';
import { Long } from '../net/Long';
import { DuplicateModel } from '../net/modules/DuplicateModel';
import { PlayModel } from '../net/modules/PlayModel';
import '../map';
import '../ui';
import { testWindows } from '../ui/testWindows';
import type { UIBase } from '../ui/UIBase';
import { bossesOf, floorsOf as demonFloors, firstWithBoss, gatheredOn, isWanted } from './demons/floors';
import { MojiePanel } from './demons/MojiePanel';
import { floorsOf, goalsOf, highestOf } from './gates/floors';
import { ShenJianBossPop } from './gates/ShenJianBossPop';
import '../game/features';
import { hourOf } from './lists/hunts';
import { BossPromptDialog } from './prompts/prompts';
import { BossMoShenMiJing } from './realms/BossMoShenMiJing';
import { canChoose, MultipleChallengePanel, multiplesOf } from './realms/MultipleChallengePanel';
import { BossShendianPop } from './temple/BossShendianPop';

const HOLDS = 1;
const FAILS = 2;
const conditions = { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } };
const NOW = 1_000_000;

let world: ReturnType<typeof testWindows>;
const start = (tables: Record<string, unknown> = {}): void => {
  world = testWindows({ conditions, getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }), ...tables });
  gd.serv.servertime = NOW * 1000 - clock.now;
};
beforeEach(() => start());
afterEach(() => world.close());

const long = Long.createLongFromNumber;
const play = (id: number, condition = HOLDS, xscondition = HOLDS) =>
  ({ id, name: `${id}`, mapType: 49, condition, xscondition }) as MapPlayRow;

it('takes the lock from the floor above the highest open one, and shows its goals until they are done', () => {
  const rows = [play(1), play(2, FAILS, FAILS), play(3), play(4, FAILS), play(5, FAILS)];
  expect(floorsOf(rows).map(({ type, unlock }) => [type, unlock])).toEqual([
    [0, true],
    [2, true],
    [3, true],
    [4, false],
  ]);
  expect([highestOf(rows), highestOf([play(1, FAILS)])]).toEqual([2, 0]);
  world.live({ cm: { goalsgroup: { 7: { id: 7, map: 3, goals: '11#12' } } } as never });
  const goals = () => goalsOf(rows[2]).map(({ goal }) => goal);
  const before = goals();
  const bean = (goalId: number) => ({ goalId, curCount: long(1), isDone: true });
  gd.boss.changeGoalDic([{ cfgId: 7, goalBeans: [bean(11), bean(12)] }]);
  expect([before, goals(), goalsOf(rows[0])]).toEqual([[11, 12], [], []]);
});

it('knows which demons are worth a visit', () => {
  const floor = (type: number, openCondition = HOLDS) => ({
    type,
    type1: 13,
    mapid: 100 + 2 * type,
    showid: '1#2#3',
    param: '50#90#50',
    openCondition,
  });
  start({
    bossTiaoZhan: { 1: floor(1), 2: floor(2), 3: floor(3, FAILS) },
    bossextra: { 1: { cost: 10 }, 2: { cost: 10 }, 3: { cost: 30 } },
  });
  const boss = (monsterId: number, wait = 0, nextDoubleTime: number[] = []) => ({
    monsterId,
    isDie: false,
    sweepCount: 0,
    addTime: 0,
    nextDoubleTime,
    reliveTime: long(wait && (NOW + wait) * 1000),
  });
  Object.assign(gd.arpgInst, { devildomPoint: 20 });
  gd.player.tuiJianMJValue = 60;
  const all = [boss(3), boss(9), boss(1), boss(2)];
  gd.arpgInst.devildomRelicsData = { 102: all, 104: all };
  const [low, high] = demonFloors();
  // The second is too strong, the third too dear; below an open floor nobody is wanted.
  expect(bossesOf(high!).map(one => [one.monsterId, isWanted(high!, one)])).toEqual([
    [1, true],
    [2, false],
    [3, false],
  ]);
  expect([isWanted(low!, boss(1)), firstWithBoss(demonFloors())]).toEqual([false, 1]);
  const gathered = boss(1, 0, [NOW - 9, NOW - 5, NOW + 60]);
  expect(gatheredOn(gathered)).toBeUndefined();
  gd.player.attribute[3008] = 3;
  expect([gatheredOn(gathered), gatheredOn(boss(1, 0, [NOW - 9, NOW - 5, NOW - 1]))]).toEqual([
    { count: 3, next: NOW + 60, isFull: false },
    { count: 4, next: 0, isFull: true },
  ]);
});

it('opens the demon world as the first message after its opening says, and stays there when a boss returns', () => {
  const floor = (type: number, openCondition = HOLDS) => ({ type, type1: 13, mapid: 100 + 2 * type, showid: '1#2', openCondition });
  start({
    bossTiaoZhan: { 1: floor(1), 2: floor(2), 4: floor(4), 5: floor(5, FAILS) },
    bossextra: {},
    conditions: { ...conditions, 480003: conditions[HOLDS], 480004: conditions[HOLDS] },
  });
  requests(DuplicateModel.ins(), 'send76');
  requests(PlayModel.ins(), 'send36', 'send59');
  const boss = (monsterId: number, wait: number, nextDoubleTime: number[] = []) => ({
    monsterId,
    isDie: true,
    sweepCount: 0,
    addTime: 0,
    nextDoubleTime,
    reliveTime: long(wait && (NOW + wait) * 1000),
  });
  /** Which of the floors has a living boss. */
  const tell = (living: number) =>
    gd.arpgInst.updateDevildomRelics(
      [102, 104, 108, 110].map((mapId, at) => ({ mapId, monsterList: [boss(1, 60), boss(2, at === living ? 0 : 60)] })) as never,
    );
  const page = world.open(MojiePanel);
  const chosen = () => [page.list_floors.selectedIndex, page.list_bosses.selectedIndex];
  tell(1);
  const seen = [chosen()];
  world.tap(page.list_floors.cells[0]!);
  world.pass();
  world.tap(page.list_bosses.cells[1]!);
  letTell(gd.arpgInst, 'relicBoss');
  seen.push(chosen());
  world.uim.hide(5000);
  const again = world.open(MojiePanel); // the store still knows what was told last time
  tell(3);
  expect([...seen, again.list_floors.selectedIndex]).toEqual([[1, 1], [0, 1], 0]);
  gd.player.attribute[3008] = 2;
  gd.arpgInst.updateDevildomRelics([{ mapId: 102, monsterList: [boss(1, 2), boss(2, 0, [NOW - 9, NOW + 3])] }] as never);
  const words = () =>
    (again.list_bosses.cells as unknown as Record<'txt_state' | 'txt_next', { text: string }>[]).map(cell => [
      cell.txt_state.text,
      cell.txt_next.text,
    ]);
  const before = words();
  for (let second = 0; second < 5; second++) world.pass(1000);
  expect([before[1], words()]).toEqual([
    ['已累计2次', '00:00:03后奖励次数+1'],
    [
      ['已刷新', ''],
      ['已累计3次', '已达到上限'],
    ],
  ]);
});

it('shows no boss of the dark gate while none of its floors is listed', () => {
  requests(PlayModel.ins(), 'send9');
  start({ mapPlay: { 1: { ...play(1, HOLDS, FAILS), monsterId: '1#2#3#4#5' } } });
  const page = world.open(ShenJianBossPop);
  expect([page.grp_boss.visible, page.list_floors.data.length]).toEqual([false, 0]);
});

it.each([
  [undefined, undefined],
  [`${FAILS}#600&${HOLDS}#0`, { words: '全天', isAhead: false }],
  [`${HOLDS}#1200`, { words: '20:00', isAhead: true }],
  [`${HOLDS}#660`, { words: '11:00', isAhead: false }],
])('opens a hunt by the hour (%s)', (text, hour) => {
  gd.serv.curZeroTime = (NOW - 12 * 3600) * 1000;
  expect(hourOf({ ...play(1), text })).toEqual(hour);
});

it('enters a challenge once the zone has taken the chosen multiple', () => {
  const row = (id: number, more: object = {}) => ({ id, multiple: id, duplicatetype: 73, ...more });
  const rows = [
    row(1),
    row(2, { item: '5#3', condition: HOLDS }),
    row(3, { item: '5#9', condition: HOLDS }),
    row(4, { item: '5#1', condition: FAILS }),
  ];
  start({ dupmultiple: { 73: Object.fromEntries(rows.map(one => [one.id, one])) } });
  Object.assign(gd.bag, { getCount: (_item: number, bound: boolean) => (bound ? 4 : 0) });
  const sent = requests(DuplicateModel.ins(), 'send2', 'send83');
  const challenge = { dupCfg: { id: 77, duplicateType: 73, mapId: 1 } };
  expect(multiplesOf(challenge).map(canChoose)).toEqual([true, true, false, false]);
  const panel = world.open(MultipleChallengePanel, new UIData(challenge));
  world.tap(panel.btn_go);
  fromZone(71084, null as never);
  expect(sent).toEqual([
    ['send83', 2, 77],
    ['send2', 77],
  ]);
});

it('keeps the prompt of the higher boss, goes by itself, and is silent once the player wishes it', () => {
  start({ mapPlay: { 1: play(1), 2: play(2) } });
  const boss = (id: number) => ({ mapcfg: { ...play(id), nbValue: id } }) as never;
  gd.boss.arpgBossInfoDic = { 1: boss(1), 2: boss(2) };
  const prompt = world.open(BossPromptDialog, new UIData({ mapId: 2, mid: 22 }));
  prompt.show(new UIData({ mapId: 1, mid: 11 }));
  world.pass();
  expect([prompt.txt_name.text, gd.boss.mapPlayId]).toEqual(['2内首领22已经复活', 2]);
  for (let second = 0; second < 22; second++) world.pass(1000);
  expect([world.uim.getUI(5000), gd.boss.mapPlayId, gd.boss.isbossRemin]).toEqual([undefined, 0, true]);
  const other = world.open(BossPromptDialog, new UIData({ mapId: 1, mid: 11 }));
  world.tap(other.btn_select);
  world.tap(other.btn_qx);
  expect(gd.boss.isbossRemin).toBe(false);
});

it('offers the gift of the demon gods until its time is over', () => {
  requests(DuplicateModel.ins(), 'send44');
  start({ activitys: { 500604: {} } });
  gd.activity.limitGiftInfo[500604] = { time: NOW + 1, isBuy: 0, timeOut: [] };
  const page = world.open(BossMoShenMiJing);
  const before = page.btn_gift.visible;
  world.pass(1000);
  world.second();
  expect([before, page.btn_gift.visible]).toEqual([true, false]);
});

it.each<[what: string, Page: new () => UIBase & { btn_desc: DisplayObject }, list: string]>([
  ['boss', BossMoShenMiJing, 'list_boss'],
  ['map', BossShendianPop, 'list_boss'],
  ['floor', ShenJianBossPop, 'list_floors'],
])('a help text ends with its page, and when another %s is chosen', (_what, Page, list) => {
  requests(DuplicateModel.ins(), 'send44');
  requests(PlayModel.ins(), 'send9');
  const row = (id: number) => ({ id, duplicateType: 127, condition: HOLDS, showCondition: HOLDS });
  start({
    lang: { 6068: '规则' },
    duplicate: { 1: row(1), 2: row(2) },
    mapPlay: { 1: { ...play(1), param: 10 }, 2: { ...play(2), param: 10 } },
  });
  const page = world.open<UIBase & { btn_desc: DisplayObject }>(Page, new UIData());
  const helps = (): boolean => !!rules.window;
  const ask = (): boolean => {
    world.tap(page.btn_desc);
    return helps();
  };
  const seen = [ask()];
  const other = (page as unknown as Record<string, List>)[list]!.cells[0]!;
  world.tap(other);
  seen.push(helps(), ask());
  world.uim.hide(5000);
  expect([...seen, helps()]).toEqual([true, false, true, false]);
});
