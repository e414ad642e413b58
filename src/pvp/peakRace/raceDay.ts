import { number, setting, texts } from '../../config/setting';
import { gd } from '../../core/live';
import { DAY_MS } from '../../core/time';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';

/** The zone joins the race on this day after its opening at the earliest. */
const FIRST_DAYS = 5;
const WEEK = 7;
/** How long the third bout of a stage is waited for at most. */
const THIRD_BOUT = 240;
const READY = 20;
/** From which day of the server on its peak race is one of two zones, and as the third its condition. */
const twoZones = setting(136059, texts('&'));

const times = [
  /** The first stage of the peak race, in seconds after midnight: when bets open, when its first bout begins, and from when on the schedule tells of it. */
  { bets: setting(136014, number()), bout: setting(136041, number()), from: setting(136007, number()) },
  /** The second stage of the peak race, in seconds after midnight: when bets open, when its first bout begins, and from when on the schedule tells of it. */
  { bets: setting(136031, number()), bout: setting(136042, number()), from: setting(136030, number()) },
  /** The third stage of the peak race, in seconds after midnight: when bets open, when its first bout begins, and from when on the schedule tells of it. */
  { bets: setting(136043, number()), bout: setting(136010, number()), from: setting(136037, number()) },
  /** The fourth stage of the peak race, in seconds after midnight: when bets open, when its first bout begins, and from when on the schedule tells of it. */
  { bets: setting(136044, number()), bout: setting(136011, number()), from: setting(136038, number()) },
  /** The fifth stage of the peak race, in seconds after midnight: when bets open, when its first bout begins, and from when on the schedule tells of it. */
  { bets: setting(136045, number()), bout: setting(136012, number()), from: setting(136039, number()) },
  /** The last stage of the peak race, in seconds after midnight: when bets open, when its first bout begins, and from when on the schedule tells of it. */
  { bets: setting(136046, number()), bout: setting(136013, number()), from: setting(136040, number()) },
];
/** The item with which fighters of the peak race are backed. */
export const betCoin = setting(136049, number());
/** When the day of the peak race is over, in seconds after midnight. */
const dayEnd = setting(136057, number());
/** When the ladder rests for the peak race, in seconds after midnight. */
export const truce = setting(136056, number());
/** How long a bout of the peak race takes, and the pause behind it, in seconds. */
const boutParts = [setting(136015, number()), setting(136053, number())] as const;

export interface Stage {
  /** Seconds of the day: when bets open, the first bout, and from when on the schedule tells of it. */
  bets: number;
  bout: number;
  from: number;
}

export const stages = (): readonly Stage[] => times.map(({ bets, bout, from }) => ({ bets: bets(), bout: bout(), from: from() }));
export const STAGES = 6;
export const STAGE_NAMES = ['六十四强', '三十二强', '十六强', '八强', '四强', '半决赛', '总决赛'];

/** Monday 1 to Sunday 7. */
export const weekdayOf = (time: number): number => DateUtil.ofZone(time).getUTCDay() || WEEK;

/** Seconds since the midnight of the server. */
export const daySecond = (): number => Math.floor((DateUtil.serverNow() - gd.serv.curZeroTime) / 1000);

/** The day of the server on which it races for the first time: a Sunday. */
export function firstRaceDay(): number {
  const weekday = weekdayOf(gd.serv.openTime + FIRST_DAYS * DAY_MS);
  return (weekday <= 3 ? 13 : 20) - weekday;
}

/** Days until the next race; 0 today, unless the day has passed this second. */
export function daysToRace(end = dayEnd()): number {
  const { openDay, curWeekDay } = gd.serv;
  const first = firstRaceDay();
  const isOver = daySecond() >= end;
  if (openDay <= FIRST_DAYS) return openDay === FIRST_DAYS && isOver ? first - FIRST_DAYS : FIRST_DAYS - openDay;
  if (openDay <= first) return openDay === first && isOver ? WEEK : first - openDay;
  return isOver && curWeekDay === WEEK ? WEEK : WEEK - curWeekDay;
}

export function isRacing(): boolean {
  const now = daySecond();
  return daysToRace() === 0 && now >= times[0]!.from() && now < dayEnd();
}

const boutStep = (): number => boutParts[0]() + boutParts[1]();

/** Seconds to the next bout of a stage that has begun at a second of the day. The final has five bouts, the others three. */
export function toNextBout(start: number, isFinal: boolean): number {
  const passed = daySecond() - start;
  const ends = (isFinal ? [1, 2, 3, 4] : [1, 2]).map(count => count * boutStep());
  if (!isFinal) ends.push(THIRD_BOUT);
  const end = ends.find(second => passed <= second);
  return end === undefined ? 0 : end - passed;
}

/** The stage that the schedule tells of, 0 before the race, and when its bouts begin. */
export function currentStage(): { stage: number; bouts: number[] } {
  const now = daySecond();
  const stage = stages().findLastIndex(({ from }) => now >= from) + 1;
  const start = stages()[stage - 1]?.bout;
  const count = stage === STAGES ? 5 : 3;
  const bouts = Array.from({ length: 5 }, (_, bout) => (start !== undefined && bout < count ? start + bout * boutStep() : 0));
  return { stage, bouts };
}

/** The second of the day at which the last game of the final ends its wait. */
export const finalEnd = (): number => times[5]!.bout() + 4 * boutStep();

/** For who waits: the last stage that has begun, and the seconds until the next game. */
export function waitingStage(): { stage: number; leftTime: number } {
  const now = daySecond();
  const all = stages();
  const stage = all.findLastIndex(({ bout }) => now >= bout) + 1;
  if (stage) return { stage, leftTime: toNextBout(all[stage - 1]!.bout, stage === STAGES) };
  return { stage, leftTime: now >= all[0]!.from ? all[0]!.bout - now : 0 };
}

/** Whether fighters were called to a stage after a second of the day. */
export const callsSince = (second: number): boolean => stages().some(({ bout }) => bout - READY > second && bout - READY <= daySecond());
/** The moment at which fighters are called to a stage. */
export const isCallTime = (): boolean => stages().some(({ bout }) => daySecond() === bout - READY);

/** Whether the two zones of a pair race together: from a day on, or from the Monday of its week. */
export function isTwoZoneRace(): boolean {
  const [openDay, , condition] = twoZones();
  if (!gd.kuafu.isMidKuafu || !Logic.checkCondition(condition)) return false;
  const daysLeft = Number(openDay) - gd.serv.openDay;
  if (daysLeft <= 0) return true;
  return daysLeft < WEEK && weekdayOf(DateUtil.serverNow() + daysLeft * DAY_MS) >= weekdayOf(DateUtil.serverNow());
}
