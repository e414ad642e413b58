import { lists, number, numbers, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';

/** What the month holds for the player now. */
export const Season = { none: 0, signUp: 1, matchDay: 2, match: 3, between: 4 } as const;

const ROUNDS = 3;
/** Servers that are old enough on these days of the month always play the first round. */
const OVERRIDE_DAYS = [14, 8];

/** The first and the last day of the month on which teams sign up for 3v3, by round. */
export const signUpDays = setting(330001, lists('|', numbers()));
/** The days of the month on which 3v3 matches are played, by round. */
const matchDays = setting(330002, lists('|', numbers()));
/** From when to when they are played, in minutes after midnight. */
const matchHours = setting(330003, lists('&', numbers()));
/** The months with 3v3 matches. */
const months = setting(330006, numbers());
/** Minutes until a 3v3 match can be forced again. */
const cooldown = setting(330015, number());
/** The row of `conditions` that says from which age on a server always plays the first round. */
const oldServer = setting(330017, number());
const isWithin = (day: number, [first = 0, last = 0]: readonly number[] = []): boolean => day >= first && day <= last;

const today = (): Date => DateUtil.ofZone();

export const isOpenMonth = (): boolean => months().includes(today().getUTCMonth() + 1);

export function extraNum(): 0 | 1 {
  if (!oldServer()) return 0;
  const age = Number(cm.conditions[oldServer()]?.conditionParam);
  const day = today().getUTCDate();
  const since = OVERRIDE_DAYS.find(first => day >= first);
  return since !== undefined && gd.serv.openDay - (day - since) >= age ? 1 : 0;
}

export function seasonOf(round: number): number {
  const now = today();
  const day = now.getUTCDate();
  const signUps = signUpDays();
  const own = round || extraNum();
  if ((own ? [signUps[own - 1]] : signUps).some(days => isWithin(day, days))) return Season.signUp;
  const days = matchDays()[(round || 1) - 1] ?? [];
  if (days.includes(day)) {
    const minute = now.getUTCHours() * 60 + now.getUTCMinutes();
    const isOn = matchHours().some(hours => isWithin(minute, hours));
    return isOn ? Season.match : Season.matchDay;
  }
  return day > (days[0] ?? day) && day < (days.at(-1) ?? day) ? Season.between : Season.none;
}

/** The round that players without a team are told of: the one they could sign up for, else the next. */
export function nextRound(): number {
  const day = today().getUTCDate();
  const signUps = signUpDays();
  const open = signUps.findIndex(days => isWithin(day, days)) + 1;
  const round = open || 1 + signUps.filter(([, last = 0]) => last < day).length;
  return round > ROUNDS || extraNum() ? 1 : round;
}

/** The round whose days of signing up these are; 0 on other days. */
export function openRound(): number {
  const day = today().getUTCDate();
  const round = signUpDays().findIndex(days => isWithin(day, days)) + 1;
  return round && extraNum() ? 1 : round;
}

/** Seconds until a match may be forced again. */
export function forceCooldown(lastStart: number): number {
  return cooldown() && Math.max(0, lastStart + 60 * cooldown() - Math.floor(DateUtil.serverNow() / 1000));
}

/** Whole days to the end of the season; 0 while none runs. */
export function daysLeft(): number {
  const day = today().getUTCDate();
  const [first = 0] = signUpDays()[0] ?? [];
  const last = matchDays()[0]?.at(-1) ?? 0;
  return isOpenMonth() && day >= first ? Math.max(0, last - day) : 0;
}
