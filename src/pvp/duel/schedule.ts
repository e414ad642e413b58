import type { Table } from '../../config/cm';
import { numbers, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { DAY } from '../../core/time';
import { daySecond } from '../peakRace/raceDay';

declare module '../../config/cm' {
  interface Cm {
    /** The points that squads fight for: where each stands on the map, and what it pays. */
    kfpkpoint: Table<DuelPointRow>;
  }
}
export interface DuelPointRow {
  id: number;
  /** 1 to 4, the best. */
  rank: number;
  /** "x#y" on the map of points. */
  index: string;
  /** Boxes: for a win, for a defeat, and for both while only one server takes part. */
  winShow: number;
  loseShow: number;
  spShow: number;
}

/** The parts of a round: squads choose their points, the fight is near, the fight. */
export const Phase = { none: 0, choose: 1, ready: 2, fight: 3 } as const;

const ROUNDS = 3;
const SATURDAY = 6;

/** When the duels of squads begin, in minutes after midnight, and how many seconds a round leaves for choosing points, getting ready and the fight. */
const schedule = setting(426001, numbers());
/** The days of the week with duels, 1 Monday to 7 Sunday. */
const weekdays = setting(426005, numbers());

/** Seconds of the day and lengths in seconds. */
function times() {
  const [startMinute = 0, ...phases] = schedule();
  const start = startMinute * 60;
  const round = phases.reduce((sum, length) => sum + length, 0);
  return { start, phases, round, end: start + ROUNDS * round };
}
/** Which of the days of the week with duels this is, from 0; negative on others. */
const dayOfDuel = (): number => weekdays().indexOf(gd.serv.curWeekDay);

export const roundLength = (): number => times().round;
export const sinceStart = (): number => daySecond() - times().start;
export const toEnd = (): number => Math.max(0, times().end - daySecond());

export interface PhaseNow {
  state: number;
  round: number;
  leftTime: number;
}

/** Which part of which round runs, and how long. */
export function phaseNow(): PhaseNow {
  const { phases, round } = times();
  const passed = sinceStart();
  if (dayOfDuel() < 0 || passed < 0 || passed > ROUNDS * round) return { state: Phase.none, round: 0, leftTime: 0 };
  if (passed === ROUNDS * round) return { state: Phase.none, round: ROUNDS, leftTime: 0 };
  const inRound = passed % round;
  let end = 0;
  const state = phases.findIndex(length => {
    end += length;
    return inRound < end;
  });
  return { state: state + 1, round: Math.floor(passed / round) + 1, leftTime: end - inRound };
}

/** Seconds to the next start, as the zone plans its week: two days after the first duels, three after the last. */
export function toNextStart(): number {
  const { start, end } = times();
  const now = daySecond();
  const duel = dayOfDuel();
  if (duel < 0) return start - now + (gd.serv.curWeekDay === SATURDAY ? 2 : 1) * DAY;
  if (now <= start) return start - now;
  if (now < end) return 0;
  return start - now + (duel < 2 ? 2 : 3) * DAY;
}
