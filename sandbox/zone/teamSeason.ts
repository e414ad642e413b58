import { splitNum, splitText } from '../../src/config/split';
import { DAY, monthOf, ofZone } from './calendar';
import type { Zone } from './Zone';

/** The days of each round on which teams sign up and play, and the minutes of a day between which they play. */
const Row = { signUp: 330_001, matches: 330_002, hours: 330_003 } as const;

const ROUNDS = 3;

/** A round for which a team has signed up, and when it is over. */
export interface Entry {
  round: number;
  ends: number;
}

const listOf = ({ content }: Zone, row: number, between: string): number[][] =>
  splitText((content.tables.global[row] as { value: string }).value, between).map(part => splitNum(part));
const dayOf = ({ now }: Zone): number => ofZone(now).getUTCDate();

/** What a team that signs up today takes part in. */
export function openEntry(zone: Zone): Entry | undefined {
  const day = dayOf(zone);
  const at = listOf(zone, Row.signUp, '|').findIndex(([first = 0, last = 0]) => day >= first && day <= last);
  const last = listOf(zone, Row.matches, '|')[at]?.at(-1);
  return last === undefined ? undefined : { round: at + 1, ends: zone.midnight + (last - day + 1) * DAY };
}

/** How many rounds are over since the year 0, three a month. */
export const roundsOver = (zone: Zone): number =>
  ROUNDS * monthOf(zone.now) + listOf(zone, Row.matches, '|').filter(days => dayOf(zone) > days.at(-1)!).length;
/** The month in which a round ended, January 1, and its number in it. */
export const roundAt = (over: number): { month: number; round: number } => ({
  month: 1 + (Math.floor((over - 1) / ROUNDS) % 12),
  round: 1 + ((over - 1) % ROUNDS),
});

const clockTime = (minute: number): string => `${Math.floor(minute / 60)}:${String(minute % 60).padStart(2, '0')}`;

/** Why a team of this round can't play now. */
export function pauseOf(zone: Zone, round: number): string | undefined {
  const days = listOf(zone, Row.matches, '|')[round - 1] ?? [];
  if (!days.includes(dayOf(zone))) return `今日没有比赛，本轮比赛日为${days.join('、')}日`;
  const time = ofZone(zone.now);
  const minute = 60 * time.getUTCHours() + time.getUTCMinutes();
  const hours = listOf(zone, Row.hours, '&');
  if (hours.some(([from = 0, to = 0]) => minute >= from && minute <= to)) return undefined;
  return `比赛时间为${hours.map(span => span.map(clockTime).join('-')).join('、')}`;
}
