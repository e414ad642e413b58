import { numbers, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';

/** The days of a season: those of the group stage, then two of the world stage. */
export interface Season {
  month: number;
  dateList: readonly number[];
}

/** What is fought on an evening. */
export const Phase = { none: 0, groupDuel: 1, groupMaze: 2, worldDuel: 3, worldMaze: 4 } as const;
export type Phase = (typeof Phase)[keyof typeof Phase];

export const GROUP_DAYS = 7;
const WORLD_DAYS = 2;
/** Minutes of the day at which battles begin; the second one belongs to the world stage. */
const STARTS = [21 * 60 + 30, 22 * 60] as const;
/** Minutes since the beginning: the duels of the masters end, and the fight for the maze. */
const DUELS_END = 6;
const MAZE_ENDS = 26;

/** Day of the month and minute of that day in China. */
export interface Moment {
  day: number;
  minute: number;
}
export const minuteNow = (): number => DateUtil.ofZone().getUTCMinutes();
export const secondNow = (): number => DateUtil.ofZone().getUTCSeconds();
export function moment(): Moment {
  const [day, hour] = Logic.getBeijingTime();
  return { day, minute: 60 * hour + minuteNow() };
}
const clockOf = (hour: number, minute = 0): number => 60 * hour + minute;

/** Whether a day comes after all group days. */
export const isWorldStage = ({ dateList }: Season, { day } = moment()): boolean =>
  day >= (dateList.at(-WORLD_DAYS) ?? Number.POSITIVE_INFINITY);

export function phaseAt({ dateList }: Season, { day, minute }: Moment): Phase {
  const at = dateList.indexOf(day);
  if (at < 0) return Phase.none;
  const isWorld = at >= dateList.length - WORLD_DAYS;
  const passed = STARTS.map(start => minute - start).findLast(since => since >= 0);
  const isSecond = minute >= STARTS[1];
  if (passed === undefined || passed >= MAZE_ENDS || (isSecond && !isWorld)) return Phase.none;
  if (passed < DUELS_END) return isWorld ? Phase.worldDuel : Phase.groupDuel;
  return isWorld ? Phase.worldMaze : Phase.groupMaze;
}

/** In its first year the league began later in two months. */
const FIRST_YEAR = 2024;
const LATE: Readonly<Record<number, number>> = { 9: 17, 10: 8 };

/** The day on which guilds can sign up for the season of a month. */
function registrationDay(month = 0): number {
  const isFirstYear = DateUtil.ofZone().getUTCFullYear() === FIRST_YEAR;
  return (isFirstYear && LATE[month]) || 1;
}
export const registrationText = (month: number): string => `${month}月${registrationDay(month)}日19:30`;
export const monthAfter = (month: number): number => (month % 12) + 1;

/** The conditions under which a server takes part in the guild war; the first tells its age in days. */
export const conditionIds = setting(45206, numbers('&'));

/** Whether the server is old enough on the day on which the season begins. */
export function isOldEnough(season?: Season): boolean {
  const days = Number(cm.conditions[conditionIds()[0] ?? 0]?.conditionParam);
  return gd.serv.openDay - moment().day + registrationDay(season?.month) >= days;
}

/** How far the three stages of a season have come: signing up, groups, world. */
export const Stage = { toCome: 'fz_unstar', running: 'fz_ing', over: 'fz_end' } as const;
type StageState = (typeof Stage)[keyof typeof Stage];

export function stagesAt({ month, dateList }: Season, { day, minute }: Moment): readonly [StageState, StageState, StageState] {
  const { toCome, running, over } = Stage;
  const isBefore = (date: number, time: number): boolean => day < date || (day === date && minute < time);
  const first = registrationDay(month);
  if (isBefore(first, clockOf(19, 30))) return [day < first ? toCome : running, toCome, toCome];
  if (isBefore(dateList[GROUP_DAYS - 1] ?? 0, clockOf(22))) return [over, running, toCome];
  if (isBefore(dateList[GROUP_DAYS + 1] ?? 0, clockOf(22, 30))) return [over, over, running];
  return [over, over, over];
}
