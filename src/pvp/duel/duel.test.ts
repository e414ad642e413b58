import { beforeEach, expect, it } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { DuelModel } from '../../net/modules/DuelModel';
import { hintWorld } from '../../ui/hints/hintWorld';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { duelApplication } from '../doors';
import { applicationFor } from './alerts';
import { KuafuDuelPanel } from './KuafuDuelPanel';

const START = 36_000;
const [A, B, C] = [100, 10, 200];
const ROUND = A + B + C;
const DAY = 86_400;
const at = (second: number, weekday = 2): void => {
  Object.assign(gd.serv, { curZeroTime: 1e12, servertime: 1e12 + second * 1000 - clock.now, curWeekDay: weekday });
};

beforeEach(() => {
  hintWorld({ global: { 426001: { value: `600#${A}#${B}#${C}` }, 426005: { value: '2#4#7' } } });
  clock.freeze();
  return () => clock.release();
});

it.each([
  { second: START - 1, phase: [0, 0, 0], next: 1 },
  { second: START, phase: [1, 1, A], next: 0 },
  { second: START + A, phase: [2, 1, B], next: 0 },
  { second: START + A + B, phase: [3, 1, C], next: 0 },
  { second: START + ROUND, phase: [1, 2, A], next: 0 },
  { second: START + 3 * ROUND, phase: [0, 3, 0], next: 2 * DAY - 3 * ROUND },
])('at second $second of a duel day the phase is $phase', ({ second, phase, next }) => {
  at(second);
  const { state, round, leftTime } = gd.kuafuDuel.getDuelTimedata();
  expect([state, round, leftTime]).toEqual(phase);
  expect(gd.kuafuDuel.getDuelStartTime()).toBe(next);
});

it('counts to the next duel day from every day of the week', () => {
  const next = (weekday: number) => {
    at(START + 4 * ROUND, weekday);
    return (gd.kuafuDuel.getDuelStartTime() + 4 * ROUND) / DAY;
  };
  expect([1, 2, 4, 6, 7].map(next)).toEqual([1, 2, 2, 2, 3]);
});

it('lights the call to the duel while the player may fight', () => {
  const say = (state: number) => {
    gd.kuafuDuel.resDuelDuplicate(state);
    return [gd.kuafuDuel.isFightEnd, gd.angler.duelHint];
  };
  expect([say(0), say(1), say(2), say(0)]).toEqual([
    [false, false],
    [false, true],
    [true, false],
    [true, false],
  ]);
});

it('offers a point only to a squad that is stronger than who holds it', () => {
  const id = (value: number) => Long.createLongFromNumber(value);
  const member = (attack: number) => ({
    memberId: id(attack),
    name: '',
    union: '',
    career: 1,
    sex: 1,
    level: 1,
    attack: id(attack),
    online: true,
  });
  const offer = (own: number[], holders: number[], index = 1) => {
    const none = { hasInviteRisList: [], totalAtk: Long.Zero, level: 1 };
    gd.kuafuDuel.myTeamInfo = { ...none, teamId: id(own.length), index, teamInfoList: own.map(member) };
    gd.kuafuDuel.oneDuelInfo = { ...none, teamId: id(9), index: 2, teamInfoList: holders.map(member) };
    const { tip, canApply } = applicationFor();
    return [tip, canApply];
  };
  expect([offer([], [5]), offer([5], []), offer([5, 5], [9]), offer([5, 5], [10]), offer([5], [3], 2)]).toEqual([
    ['请先加入一个队伍', false],
    ['暂无小队报名', true],
    ['', true],
    ['已有更厉害的小队占领', false],
    ['已报名', false],
  ]);
});

it('keeps the point under a finger while the zone tells the points anew, and takes its windows along', () => {
  const world = testWindows({
    global: { 426001: { value: `600#${A}#${B}#${C}` }, 426005: { value: '2#4#7' } },
    kfpkpoint: { 1: { id: 1, rank: 4, index: '300#500' } },
  });
  requests(DuelModel.ins(), 'send7', 'send9', 'send12');
  at(START);
  const tell = (num: number) =>
    gd.kuafuDuel.setDuelinfo({ duelPoints: [{ level: 4, index: 1, num }], crossGroup: [], selfScore: 0, totalScore: 0 });
  const page = world.open(KuafuDuelPanel);
  tell(0);
  world.pass();
  const [icon] = page.group_icons.children;
  const { x, y } = icon!.localToGlobal(40, 40);
  world.stage.touches.begin(1, x, y);
  tell(1);
  world.stage.touches.end(1, x, y);
  const isOpen = () => !!duelApplication.window;
  const opened = isOpen();
  world.uim.hide(5000);
  expect([opened, isOpen()]).toEqual([true, false]);
  world.close();
});

it('takes the points off the map when the duels end', () => {
  const world = testWindows({
    global: { 426001: { value: `600#${A}#${B}#${C}` }, 426003: { value: '0|0|0#0#0#1' }, 426005: { value: '2#4#7' } },
    kfpkpoint: Object.fromEntries([1, 2, 3].map(id => [id, { id, rank: 4, index: `${id * 100}#500` }])),
  });
  requests(DuelModel.ins(), 'send7', 'send9');
  at(START + 3 * ROUND - 1);
  const page = world.open(KuafuDuelPanel);
  const duelPoints = [1, 2, 3].map(index => ({ level: 4, index, num: 2 }));
  fromZone(330010, { duelPoints, crossGroup: [], selfScore: 0, totalScore: 0 });
  const shown = () => [page.group_icons.numChildren, page.txt_num0.visible];
  const before = shown();
  world.pass(2000);
  expect([before, shown()]).toEqual([
    [3, true],
    [1, false],
  ]);
  world.close();
});
