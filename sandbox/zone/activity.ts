import { Long } from '../../src/net/Long';
import { sendBoard } from './board';
import { mondayOf } from './calendar';
import { sendDaily } from './daily';
import { sendMaster } from './master';
import type { Moments } from './moments';
import type { Player } from './Player';
import { purchasesOf } from './packs';
import { payTasks } from './passes';
import { unrewarded } from './payGifts';

declare module './Character' {
  interface Character {
    deeds?: Deeds;
  }
}

/** What a role has done for the activities. */
export interface Deeds {
  /** Midnight of the day that the counts of the day belong to. */
  day: number;
  /** Monsters that fell today. */
  kills: number;
  /** The same on all days. */
  slain?: number;
  /** The same and the days with a login in the week that began on a Monday. */
  ofWeek?: { monday: number; kills: number; logins: number };
  /** Days with a login. */
  logins: number;
  /** Goals whose reward was taken, by their number; those of the day are forgotten at midnight. */
  claimed: number[];
  /** Days of the sign-in, and its sums whose reward was taken. */
  signed: number;
  signedAt: number;
  sums: number[];
  /** Yuan that were paid, in all and today, the day on which that opened the first charge, and its steps that were taken. */
  yuan?: number;
  yuanToday?: number;
  firstPaidAt?: number;
  firstSteps?: number[];
  /** Each payment with the midnight of its day; gifts for what was paid today that were taken. */
  payments?: { rmb: number; day: number }[];
  dayGifts?: number[];
  /** Seconds that the role was at sea today. */
  sailed?: number;
  /** How often each personal boss was beaten today. */
  bosses?: Record<number, number>;
  /** When the next attempt at each comes back, in seconds. */
  refills?: Record<number, number | undefined>;
  /** Strength for the demon world that was given back today. */
  restored?: number;
  /** The same for groups of bosses: those of floors, and those whose drops are counted together. */
  floors?: Record<number, number>;
  /** Fights with such groups that were bought today. */
  bought?: Record<number, number>;
  /** Boxes of the day that were taken; the points of each day of the week, and its rewards that were taken. */
  boxes?: number[];
  week?: { monday: number; points: Record<number, number>; taken: number[] };
  /** Stages of activities whose great reward was taken. */
  stages?: Record<number, number[]>;
  /** Gifts for levels that were taken. */
  gifts?: number[];
  /** Lines of the board of tasks whose reward was taken. */
  lines?: number[];
  /** Goals of the trial whose reward was taken, and its rewards for points. */
  trial?: number[];
  trialSteps?: number[];
  /** Missions whose reward was taken. */
  missions?: number[];
}

export interface Activity {
  id: number;
  group: number;
  showType: number;
}
interface Goal {
  id: number;
  goal: number;
  type: number;
  count?: number;
  showReward: string;
}

/** Its goals pay only those who have bought it. */
const INVESTMENT = 501;

/** On how many days the role has paid something. */
export const paidDays = (player: Player): number => new Set(deedsOf(player).payments?.map(({ day }) => day)).size;

const none = (): Deeds => ({ day: 0, kills: 0, logins: 0, claimed: [], signed: 0, signedAt: 0, sums: [] });
/** What the goals of the sample content count, by their type. */
const COUNTS: Record<number, (player: Player, activity: number) => number> = {
  1: player => player.character.level,
  2: player => deedsOf(player).kills,
  3: player => deedsOf(player).logins,
  4: player => Number(deedsOf(player).signedAt === player.zone.midnight),
  5: player => deedsOf(player).yuan ?? 0,
  6: player => deedsOf(player).yuanToday ?? 0,
  7: purchasesOf,
  8: player => 100 * (deedsOf(player).yuan ?? 0),
  9: player => 100 * (deedsOf(player).yuanToday ?? 0),
  10: player => player.character.climber?.fights ?? 0,
  11: (player, activity) => player.character.drawn?.counts?.[activity] ?? 0,
  12: player => Number(deedsOf(player).signedAt !== player.zone.midnight),
  13: player => deedsOf(player).slain ?? 0,
  14: paidDays,
  15: player => deedsOf(player).ofWeek?.kills ?? 0,
  16: player => deedsOf(player).ofWeek?.logins ?? 0,
  17: (player, activity) => unrewarded(player, activity),
};
const OF_THE_DAY = [2, 4, 6, 9, 12];
const OF_THE_WEEK = [15, 16];

const tables = (player: Player) => player.zone.content.tables;
const kindOf = (player: Player, id: number) => (tables(player).activitys[id] as { showType: number } | undefined)?.showType;
const goalRow = (player: Player, goal: number) => tables(player).goals[goal] as { count: number; type: number };
export const goalsOf = (player: Player, activity: number) => (tables(player).activitygoals[activity] ?? []) as Goal[];

/** The role's deeds; with a new day what it did yesterday no longer counts. */
export function deedsOf(player: Player): Deeds {
  const { character, zone } = player;
  const deeds = (character.deeds ??= none());
  if (deeds.day === zone.midnight) return deeds;
  const monday = mondayOf(zone.midnight);
  const isNewWeek = deeds.ofWeek?.monday !== monday;
  const { kills, logins } = (!isNewWeek && deeds.ofWeek) || { kills: 0, logins: 0 };
  const ended = [...OF_THE_DAY, ...(isNewWeek ? OF_THE_WEEK : [])];
  const lasts = (goal: number) => !ended.includes(goalRow(player, goal)?.type);
  return Object.assign(deeds, {
    day: zone.midnight,
    kills: 0,
    yuanToday: 0,
    dayGifts: [],
    sailed: 0,
    boxes: [],
    bosses: {},
    refills: {},
    restored: 0,
    bought: {},
    battles: {},
    asked: {},
    helps: {},
    hunt: undefined,
    floors: {},
    fields: {},
    escorts: {},
    robberies: {},
    logins: deeds.logins + 1,
    ofWeek: { monday, kills, logins: logins + 1 },
    claimed: deeds.claimed.filter(lasts),
  });
}

/** How many roles of the zone took a reward. */
const takers = ({ zone }: Player, goal: number): number =>
  zone.characters.everybody.filter(({ deeds }) => deeds?.claimed.includes(goal)).length;

/** How far a role is with a goal, and how far it must come. */
export function counted(player: Player, goal: number, activity: number): { now: number; needed: number } {
  const { count, type } = goalRow(player, goal);
  return { now: Math.min(count, COUNTS[type]!(player, activity)), needed: count };
}

/** How often a role has done what a goal asks for. */
export function timesDone(player: Player, goal: number, activity: number): number {
  const { count, type } = goalRow(player, goal);
  return Math.floor(COUNTS[type]!(player, activity) / count);
}

/** How far a role is with a goal, and whether its reward was taken. */
export function goalBean(player: Player, { id, goal, type, count = 0 }: Goal) {
  const { now, needed } = counted(player, goal, id);
  const isClaimed = deedsOf(player).claimed.includes(goal);
  const isOpen = kindOf(player, id) !== INVESTMENT || !!player.character.drawn?.boards?.[id]?.bought[1];
  const number = Long.createLongFromNumber;
  return {
    goalType: type,
    goal,
    rewardState: isClaimed ? 2 : Number(isOpen && now >= needed),
    leftCount: count && Math.max(0, count - takers(player, goal)),
    now: number(now),
    total: number(needed),
  };
}

/** Something was done that goals of some types count. */
export function countDeed(player: Player, ...types: number[]): void {
  for (const { id: activityId, group } of Object.values(tables(player).activitys) as Activity[]) {
    for (const row of goalsOf(player, activityId)) {
      if (!types.includes(goalRow(player, row.goal).type)) continue;
      const { rewardState: state, now, total } = goalBean(player, row);
      if (state < 2) player.send(4012, { activityId, type: row.type, group, goal: row.goal, state, now, total });
    }
  }
  payTasks(player);
}

function countKill(player: Player): void {
  const deeds = deedsOf(player);
  deeds.kills++;
  deeds.slain = (deeds.slain ?? 0) + 1;
  if (deeds.ofWeek) deeds.ofWeek.kills++;
  countDeed(player, 2, 13, 15);
  sendDaily(player);
  sendBoard(player);
  sendMaster(player);
}

export const activityMoments: Moments = { slays: countKill };
