import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';

/** What the month holds for the player now. */
export const Season = { none: 0, signUp: 1, matchDay: 2, match: 3, between: 4 } as const;

/** Where the days and hours stand. */
const Row = { signUp: 330001, matches: 330002, hours: 330003, months: 330006, cooldown: 330015, oldServer: 330017 } as const;
const ROUNDS = 3;
/** Servers that are old enough on these days of the month always play the first round. */
const OVERRIDE_DAYS = [14, 8];

const cellOf = (row: number): string => String(cm.global[row]?.value ?? '');
const groupsOf = (row: number): number[][] => splitText(cellOf(row), '|').map(days => splitNum(days));

/** The first and the last day of signing up, by round. */
export const signUpDays = (): number[][] => groupsOf(Row.signUp);
/** The days on which matches are played, by round. */
const matchDays = (): number[][] => groupsOf(Row.matches);
const isWithin = (day: number, [first = 0, last = 0]: readonly number[] = []): boolean => day >= first && day <= last;

const today = (): Date => DateUtil.ofZone();

export const isOpenMonth = (): boolean => splitNum(cellOf(Row.months)).includes(today().getUTCMonth() + 1);

export function extraNum(): 0 | 1 {
  const condition = cellOf(Row.oldServer);
  if (!condition) return 0;
  const age = Number(cm.conditions[Number(condition)]?.conditionParam);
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
    const isOn = splitText(cellOf(Row.hours), '&').some(hours => isWithin(minute, splitNum(hours)));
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
  const minutes = cellOf(Row.cooldown);
  return minutes ? Math.max(0, lastStart + 60 * Number(minutes) - Math.floor(DateUtil.serverNow() / 1000)) : 0;
}

/** Whole days to the end of the season; 0 while none runs. */
export function daysLeft(): number {
  const day = today().getUTCDate();
  const [first = 0] = signUpDays()[0] ?? [];
  const last = matchDays()[0]?.at(-1) ?? 0;
  return isOpenMonth() && day >= first ? Math.max(0, last - day) : 0;
}
