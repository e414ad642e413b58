import { afterEach, beforeEach, expect, it } from 'vitest';
import { Answer } from '../../core/Answer';
import type { CallBack3 } from '../../core/callbacks';
import { cm, gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import '../../game/features';
import { Long } from '../../net/Long';
import { CrossModel } from '../../net/modules/CrossModel';
import { PeakRaceModel } from '../../net/modules/PeakRaceModel';
import { TiantiModel } from '../../net/modules/TiantiModel';
import type { TabCell } from '../../ui/tabs';
import { hasDot, testWindows } from '../../ui/testWindows';
import { KuafuReadyAlert } from './alerts';
import { PeakRaceControl } from './controls';
import { KuafuBetAlert, reportOf } from './KuafuBetAlert';
import { KuafuSchedule } from './KuafuSchedule';
import { KuafuWzzbSchedulePop } from './KuafuWzzbSchedulePop';
import { H5dfdjReadyCtrl, H5dfdjStartCtrl } from './mapPanels';
import { takesBets } from './matches';
import { groupsOfRace, raceSize } from './raceSize';
import { WzzbPop } from './WzzbPop';

const COIN = 5;
const OWN = 20;
const MIDNIGHT = 1e12;
/** Stages of 100 seconds from 1000 on: bets from the tenth second, the first game at the fiftieth. */
const ROWS = {
  from: [136007, 136030, 136037, 136038, 136039, 136040],
  bets: [136014, 136031, 136043, 136044, 136045, 136046],
  bout: [136041, 136042, 136010, 136011, 136012, 136013],
};
const id = (value: number): Long => Long.createLongFromNumber(value);
const fighter = (rid: number, winCount = 0) => ({
  rid: id(rid),
  name: `${rid}`,
  winCount,
  group: 1,
  career: 1,
  sex: 1,
  power: Long.Zero,
});
const at = (second: number): void => {
  Object.assign(gd.serv, { curZeroTime: MIDNIGHT, servertime: MIDNIGHT + second * 1000 - clock.now, curWeekDay: 7, openDay: 40 });
};

let world: ReturnType<typeof testWindows>;
let sent: ReturnType<typeof requests>;
beforeEach(() => {
  world = testWindows({
    global: { 136054: { value: 5000 }, 136050: { value: '300#5#1&600#5#1&900#5#1' } },
    item: { [COIN]: { 0: COIN } },
  });
  sent = requests(PeakRaceModel.ins(), 'send1', 'send3', 'send17');
  const starts = Object.entries({ from: 0, bets: 10, bout: 50 }).flatMap(([kind, more]) =>
    ROWS[kind as keyof typeof ROWS].map((row, stage) => [row, { value: 1000 + 100 * stage + more }]),
  );
  Object.assign(cm.global, Object.fromEntries(starts), { 136057: { value: 2000 }, 136049: { value: COIN } });
  gd.player.uid = id(OWN);
  at(1020);
});
afterEach(() => world.close());

it.each([
  { isMid: false, zones: 4, groups: 3, tier: 1 },
  { isMid: false, zones: 5, groups: 8, tier: 2 },
  { isMid: true, zones: 4, groups: 3, tier: 3 },
  { isMid: true, zones: 8, groups: 6, tier: 4 },
  { isMid: true, zones: 9, groups: 8, tier: 5 },
])('$zones zones (two-zone race: $isMid) race in $groups groups', ({ isMid, zones, groups, tier }) => {
  Object.assign(gd.peakRace, { isMidKuafu: () => isMid, kuafuNum: isMid ? 0 : zones, newCrossCount: isMid ? zones : 0 });
  expect([groupsOfRace().length, raceSize().tier]).toEqual([groups, tier]);
});

it('takes bets before a stage, on its matches alone from the second half on', () => {
  const open = (second: number) => {
    at(second);
    return [1, 2, 3, 4, 5, 6].filter(takesBets);
  };
  expect([1009, 1010, 1050, 1110, 1210, 1310, 1549].map(open)).toEqual([[], [1, 2, 3, 4, 5, 6], [], [2], [1, 2, 3, 4, 5, 6], [4], [6]]);
  gd.peakRace.isSupport = true;
  expect(open(1010)).toEqual([]);
});

it("shows the own venue, asks again when a stage begins, and stays with the finals once they've begun", () => {
  const page = world.open(KuafuSchedule);
  gd.peakRace.resPeakSelfGroup(2);
  const peakPanelList = Array.from({ length: 32 }, (_, seat) => fighter(seat + 1));
  gd.peakRace.updateInfo({ peakPanelList, bettingLog: [], selfBettingCount: Long.Zero });
  expect(page.seats16.data.items[0]?.name).toBe('17');
  world.pass(29_000);
  expect(sent).toEqual([['send17'], ['send1', 2]]);
  world.pass(1000);
  expect(sent.at(-1)).toEqual(['send1', 2]);
  expect(sent).toHaveLength(3);
  at(1200);
  letTell(gd.peakRace, 'list');
  at(1199);
  letTell(gd.peakRace, 'list');
  expect([page.list_venues.visible, page.games1.visible]).toEqual([false, true]);
});

it('opens the schedule on the own group, and another one from its tab', () => {
  gd.peakRace.kuafuNum = 8;
  const window = world.open(KuafuWzzbSchedulePop, null, 728);
  gd.peakRace.resPeakSelfGroup(3);
  expect([window.txt_title.text, sent]).toEqual(['丙组', [['send17'], ['send1', 3]]]);
  world.tap(window.radioList!.cells[4]!);
  world.pass();
  expect([window.txt_title.text, sent.at(-1)]).toEqual(['戊组', ['send1', 5]]);
});

it('stakes no more coins than the player owns and the race allows', () => {
  let owned = 800;
  Object.assign(gd.bag, { getCount: () => owned });
  const match = { role1: fighter(1), role2: fighter(2) };
  const window = world.open(KuafuBetAlert, new UIData(match, false));
  const type = (text: string) => {
    window.input_stake.text = text;
    window.input_stake.emit('change', text);
    return window.input_stake.text;
  };
  expect([window.input_stake.text, type('0'), type('801')]).toEqual(['800', '0', '800']);
  owned = 90_000;
  window.refr();
  expect(window.input_stake.text).toBe('5000');
  window.list_fighters.selectedIndex = 1;
  world.tap(window.buyBtn);
  (world.questions.at(-1)!.at(-1) as CallBack3).exec(Answer.AGREE);
  expect(sent.map(([, ...fields]) => fields.map(String))).toEqual([[id(2), id(5000)].map(String)]);
});

it('calls to the worship of the champion as long as one is left', () => {
  requests(PeakRaceModel.ins(), 'send22');
  requests(TiantiModel.ins(), 'send1');
  requests(CrossModel.ins(), 'send4');
  Object.assign(cm.global, { 136055: { value: '1' } });
  const window = world.open(WzzbPop, null, 590);
  const control = new PeakRaceControl();
  const after = (message: number, record: unknown) => {
    control.update(message, record);
    return hasDot((window.radioList!.cells as TabCell[]).at(-1)!.radio);
  };
  expect([after(321023, { name: '甲', worshipCount: 0 }), after(321021, 0)]).toEqual([true, false]);
});

it('reads a report from either side', () => {
  const battleLog = [{ rid: id(2), winCount: 2, targetWinCount: 1 }];
  gd.peakRace.peakBattleInfo = { battleLog, bettingList: [{ rid: id(1), bettingCount: id(70) }] };
  expect(reportOf({ role1: fighter(1), role2: fighter(2) })).toEqual({ wins: [1, 2], stakes: [70, 0] });
});

it('calls a fighter for twenty seconds', () => {
  const window = world.open(KuafuReadyAlert, new UIData(fighter(3, 1)), 332);
  world.pass(18_990);
  expect(window.txt_time.text).toBe('00：01');
  world.pass(1000);
  expect(world.uim.open).not.toContain(window);
});

it('pays for waiting, calls once before a stage, and says when the next race is', () => {
  at(1000);
  const called: number[] = [];
  gd.peakRace.openKuafuReadyAlert = () => void called.push(1);
  gd.peakRace.peakTimeReward = [300, 600];
  const page = world.open(H5dfdjReadyCtrl);
  gd.peakRace.resPeakTimeRewardPress({ curWinCount: 0, group: 1, totalWinCount: 0, totalLoseCount: 0, time: 875 });
  expect([page.txt_time.text, page.txt_wait.text, page.txt_rank.text]).toEqual([
    '下场开始倒计时:00:00:50',
    '14/15分钟',
    '我的成绩：甲组六十四强',
  ]);
  world.pass(29_000);
  const again = world.open(H5dfdjReadyCtrl, null, 4001);
  expect([page.txt_wait.text, again.txt_wait.text, called.length]).toEqual(['15/15分钟', '15/15分钟', 0]);
  world.uim.hide(4001);
  world.pass(2000);
  expect(called).toHaveLength(1);
  gd.peakRace.resPeakTimeReward([300, 600, 900]);
  world.tap(page.btn_box);
  expect(world.notices.at(-1)).toEqual(['err', '奖励已达上限！']);
  at(5000);
  world.pass(1000);
  expect(page.txt_time.text).toMatch(/^\d+月\d+日20:00新一轮比武决赛$/);
});

it('counts ten seconds to a match and sixty to its end', () => {
  const page = world.open(H5dfdjStartCtrl);
  world.pass(9950);
  expect([page.txt_start.text, page.txt_start.visible]).toEqual(['0', true]);
  world.pass(1000);
  expect(page.txt_start.visible).toBe(false);
  world.pass(48_900);
  expect(page.txt_time.text).toBe('00:00:01');
  world.pass(1000);
  expect(page.txt_time.text).toBe('今日比赛已结束');
});
