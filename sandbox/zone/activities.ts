import { splitCosts } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { gain, unpack } from './bag';
import { sendBoard } from './board';
import { sendDaily } from './daily';
import { sendPasses } from './holdings';
import { sendMaster } from './master';
import type { Player } from './Player';
import { purchasesOf } from './packs';
import type { Handlers } from './Session';
import { sendVault } from './vault';
import { claimBurden } from './welfare';
import { sendWonder } from './wonders';

/** What a role has done for the activities. */
export interface Deeds {
  /** Midnight of the day that the counts of the day belong to. */
  day: number;
  /** Monsters that fell today. */
  kills: number;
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
  /** How often each personal boss was beaten today. */
  bosses?: Record<number, number>;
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

interface Activity {
  id: number;
  group: number;
}
interface Goal {
  id: number;
  goal: number;
  type: number;
  count?: number;
  showReward: string;
}
interface Reward {
  id: number;
  reward: string;
  day: number;
}

/** The activity of the vault: who asks for its goals looks at its offers. */
const VAULT = 4273;

const none = (): Deeds => ({ day: 0, kills: 0, logins: 0, claimed: [], signed: 0, signedAt: 0, sums: [] });
/** What the goals of the sample content count, by their type. */
const COUNTS: Record<number, (player: Player, activity: number) => number> = {
  1: player => player.character.level,
  2: player => deedsOf(player).kills,
  3: player => deedsOf(player).logins,
  4: player => Number(deedsOf(player).signedAt !== player.zone.midnight),
  5: player => deedsOf(player).yuan ?? 0,
  6: player => deedsOf(player).yuanToday ?? 0,
  7: purchasesOf,
  8: player => 100 * (deedsOf(player).yuan ?? 0),
  9: player => 100 * (deedsOf(player).yuanToday ?? 0),
  10: player => player.character.climber?.fights ?? 0,
  11: (player, activity) => player.character.drawn?.counts?.[activity] ?? 0,
};
const OF_THE_DAY = [2, 4, 6, 9];

const tables = (player: Player) => player.zone.content.tables;
const goalRow = (player: Player, goal: number) => tables(player).goals[goal] as { count: number; type: number };
const goalsOf = (player: Player, activity: number) => (tables(player).activitygoals[activity] ?? []) as Goal[];
const activitiesOf = (player: Player, group: number) =>
  (Object.values(tables(player).activitys) as Activity[]).filter(activity => activity.group === group);

/** The role's deeds; with a new day what it did yesterday no longer counts. */
export function deedsOf(player: Player): Deeds {
  const { character, zone } = player;
  const deeds = (character.deeds ??= none());
  if (deeds.day === zone.midnight) return deeds;
  const lasts = (goal: number) => !OF_THE_DAY.includes(goalRow(player, goal).type);
  return Object.assign(deeds, {
    day: zone.midnight,
    kills: 0,
    yuanToday: 0,
    boxes: [],
    bosses: {},
    restored: 0,
    bought: {},
    hunt: undefined,
    floors: {},
    logins: deeds.logins + 1,
    claimed: deeds.claimed.filter(lasts),
  });
}

/** How many roles of the zone took a reward. */
const takers = ({ zone }: Player, goal: number): number =>
  zone.characters.everybody.filter(one => one.deeds?.claimed.includes(goal)).length;

/** How far a role is with a goal, and how far it must come. */
export function counted(player: Player, goal: number, activity: number): { now: number; needed: number } {
  const { count, type } = goalRow(player, goal);
  return { now: Math.min(count, COUNTS[type]!(player, activity)), needed: count };
}

function goalBean(player: Player, { id, goal, type, count = 0 }: Goal) {
  const { now, needed } = counted(player, goal, id);
  const isClaimed = deedsOf(player).claimed.includes(goal);
  const number = Long.createLongFromNumber;
  return {
    ...{ goalType: type, goal, rewardState: isClaimed ? 2 : Number(now >= needed) },
    ...{ leftCount: count && Math.max(0, count - takers(player, goal)), now: number(now), total: number(needed) },
  };
}

/** Something was done that goals of a type count. */
export function countDeed(player: Player, type: number): void {
  for (const { id: activityId, group } of Object.values(tables(player).activitys) as Activity[]) {
    for (const row of goalsOf(player, activityId)) {
      if (goalRow(player, row.goal).type !== type) continue;
      const { rewardState: state, now, total } = goalBean(player, row);
      if (state < 2) player.send(4012, { activityId, type: row.type, group, goal: row.goal, state, now, total });
    }
  }
}

export function countKill(player: Player): void {
  deedsOf(player).kills++;
  countDeed(player, 2);
  sendDaily(player);
  sendBoard(player);
  sendMaster(player);
}

/** The sign-in: the day after the last one that was signed is open. */
export function sendSignIn(player: Player): void {
  const { signed, signedAt, sums } = deedsOf(player);
  const isSigned = signedAt === player.zone.midnight;
  const state = (id: number) => (id <= signed ? 3 : Number(id === signed + 1 && !isSigned));
  const qiandaoList = Object.keys(tables(player).qiandao).map(id => ({ id: Number(id), state: state(Number(id)) }));
  player.send(27001, { round: 1, qiandaoDay: signed, curIsQianDao: isSigned, qiandaoList, getGiftList: sums });
}

function reward(player: Player, items: string): void {
  for (const [itemId, count] of splitCosts(items)) gain(player, itemId, count);
}

export const activityHandlers: Handlers = {
  /** Takes the reward of a goal. */
  4001(player, [activityId, type, goal]: [number, number, number]) {
    const activity = tables(player).activitys[activityId] as Activity | undefined;
    const row = goalsOf(player, activityId).find(one => one.goal === goal && one.type === type);
    if (!activity) return;
    if (!row) return claimBurden(player, activityId, type, goal);
    const before = goalBean(player, row);
    if (before.rewardState !== 1 || (row.count && before.leftCount <= 0)) return;
    reward(player, row.showReward);
    deedsOf(player).claimed.push(goal);
    const { rewardState: state, leftCount } = goalBean(player, row);
    player.send(4002, { activityId, type, group: activity.group, goal, state, leftCount });
  },
  /** The goals of a group. */
  4003(player, [groupId]: [number]) {
    const activityList = activitiesOf(player, groupId).map(({ id: activityId }) => ({
      activityId,
      goalBean: goalsOf(player, activityId).map(row => goalBean(player, row)),
    }));
    if (activityList.length) player.send(4004, { groupId, activityList });
    sendPasses(player, groupId);
    for (const { activityId } of activityList) sendWonder(player, activityId);
    for (const { activityId: activity } of activityList) {
      const hasRewardList = deedsOf(player).stages?.[activity];
      if (hasRewardList) player.send(4347, { activity, hasRewardList });
    }
    if (activityList.some(({ activityId }) => activityId === VAULT)) sendVault(player);
  },
  /** Takes the great reward of a stage whose goals were all reached. */
  4348(player, [activity, stage]: [number, number]) {
    const goals = goalsOf(player, activity).filter(({ type }) => type === stage);
    const paid = ((deedsOf(player).stages ??= {})[activity] ??= []);
    if (!goals.length || paid.includes(stage) || goals.some(goal => goalBean(player, goal).rewardState === 0)) return;
    paid.push(stage);
    const { param } = tables(player).activitys[activity] as { param?: string };
    unpack(player, Object.fromEntries(splitCosts(param))[stage]);
    player.send(4347, { activity, hasRewardList: paid });
  },
  /** The ranking by level. */
  4027(player, [activityId]: [number]) {
    const groupId = (tables(player).activitys[activityId] as Activity | undefined)?.group;
    if (groupId === undefined) return;
    const best = [...player.zone.characters.everybody].sort((one, other) => other.level - one.level).slice(0, 50);
    const rankInfoList = best.map(({ id, name: roleName, level }, at) => ({
      rid: id,
      rank: at + 1,
      roleName,
      rein: 0,
      level,
      param: level,
    }));
    const nobody = { firstRoleBean: null, secondRoleBean: null, thirdRoleBean: null };
    player.send(4005, { groupId, rankInfoBeanList: [{ activityId, rankInfoList, ...nobody }] });
  },
  /** Signs in. */
  27002(player, [day]: [number]) {
    const deeds = deedsOf(player);
    const row = tables(player).qiandao[day] as Reward | undefined;
    if (!row || deeds.signedAt === player.zone.midnight || day !== deeds.signed + 1) return;
    reward(player, row.reward);
    Object.assign(deeds, { signed: day, signedAt: player.zone.midnight });
    sendSignIn(player);
    countDeed(player, 4);
    sendDaily(player);
  },
  /** Takes the reward of a sum of days. */
  27005(player, [id]: [number]) {
    const { sums, signed } = deedsOf(player);
    const row = tables(player).qiandaoLeiji[id] as Reward | undefined;
    if (!row || row.day > signed || sums.includes(id)) return;
    reward(player, row.reward);
    sums.push(id);
    sendSignIn(player);
  },
};
