import { beforeEach, expect, it } from 'vitest';
import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { hintWorld } from '../../ui/hints/hintWorld';
import { bracketOf, type Fighter, opponentOf, play } from './bracket';
import { currentStage, daysToRace, firstRaceDay, isCallTime, toNextBout } from './raceDay';

const DAY = 86_400_000;
/** Midnight of a Monday in the time zone of the tests. */
const MONDAY = Date.UTC(2026, 0, 5) - 8 * 3_600_000;

beforeEach(() => {
  hintWorld({ global: {} });
  clock.freeze();
  return () => clock.release();
});
const fighter = (id: number, winCount: number): Fighter => ({
  rid: Long.createLongFromNumber(id),
  name: `${id}`,
  winCount,
  group: 1,
  career: 1,
  sex: 1,
  power: Long.Zero,
});
const set = (rows: Record<number, number>): void => {
  for (const row in rows) Object.assign(cm.global, { [row]: { value: rows[row] } });
};
const at = (seconds: number): void => {
  gd.serv.curZeroTime = MONDAY;
  gd.serv.servertime = MONDAY + seconds * 1000 - clock.now;
};

it.each([
  { stage: 1, wins: [1, 0], winner: 1 },
  { stage: 2, wins: [1, 0], winner: undefined },
  { stage: 2, wins: [1, 2], winner: 2 },
  { stage: 1, wins: [1, 1], winner: undefined },
])('in stage $stage wins of $wins lead on $winner', ({ stage, wins, winner }) => {
  const { winners } = play(
    wins.map((count, index) => fighter(index + 1, count)),
    stage,
  );
  expect(winners[0]?.rid.toNumber()).toBe(winner);
});

it('splits forty fighters into blocks of sixteen and finds whom one meets next', () => {
  const wins = (id: number): number => ({ 1: 2, 3: 1, 5: 2 })[id] ?? 0;
  const bracket = bracketOf(Array.from({ length: 40 }, (_, index) => fighter(index + 1, wins(index + 1))));
  expect(bracket.blocks.map(({ fighters }) => fighters.length)).toEqual([16, 16, 8]);
  const foe = (id: number) => opponentOf(bracket, Long.createLongFromNumber(id))?.rid.toNumber();
  expect([foe(1), foe(3), foe(40)]).toEqual([5, 1, 39]);
});

it.each([
  { weekday: '周三', open: 2 - 5, day: 10 },
  { weekday: '周四', open: 3 - 5, day: 16 },
])('races first on day $day when the fifth day after the opening is a $weekday', ({ open, day }) => {
  gd.serv.openTime = MONDAY + open * DAY;
  expect(firstRaceDay()).toBe(day);
});

it('counts the days to the next race', () => {
  set({ 136057: 79_200 });
  gd.serv.openTime = MONDAY - 3 * DAY;
  const days = (openDay: number, curWeekDay: number, second: number) => {
    Object.assign(gd.serv, { openDay, curWeekDay });
    at(second);
    return daysToRace();
  };
  expect([days(3, 1, 0), days(30, 3, 80_000), days(30, 7, 0), days(30, 7, 80_000)]).toEqual([2, 4, 0, 7]);
});

it('tells the stage, its bouts and the pauses between them', () => {
  const later = [136037, 136038, 136039, 136040, 136042, 136010, 136011, 136012, 136013].map(row => [row, 9000]);
  set({ 136007: 100, 136030: 500, 136041: 200, 136015: 60, 136053: 10, ...Object.fromEntries(later) });
  at(180);
  expect(currentStage()).toEqual({ stage: 1, bouts: [200, 270, 340, 0, 0] });
  expect(isCallTime()).toBe(true);
  at(350);
  expect([toNextBout(200, false), toNextBout(200, true)]).toEqual([90, 60]);
  at(450);
  expect([toNextBout(200, false), isCallTime()]).toEqual([0, false]);
  at(99);
  expect(currentStage()).toEqual({ stage: 0, bouts: [0, 0, 0, 0, 0] });
});
