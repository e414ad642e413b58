import { splitCosts, splitNum } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { Counted } from '../content/features/activity';
import { countDeed, counted, deedsOf, paidDays } from './activity';
import { gain, pay } from './bag';
import { type Activity, activityOf, type Boards, boardOf, seconds, tellBoard } from './boards';
import { sendPaid } from './firstCharge';
import type { Player } from './Player';
import { ownsAll, spentOn } from './packs';
import { inBox, table } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** Rewards for payments, by the kinds of their pages, and for the days of an event. */
const Kind = {
  rebates: [34, 39],
  single: 171,
  events: 421,
  spent: 467,
  turns: 23_000,
  box: 30_000,
  sets: [35_019, 35_023],
  days: 100_008,
  each: 100_003,
} as const;
/** The box of the alliance has no page of its own. */
const ALLIANCE_BOX = 501_124;
const TIMES = 3;
const WEEK = 7 * 86_400;
const GREAT = 2;

interface Award {
  id: number;
  rmb: number;
  reward: string;
}
interface Day {
  group: number;
  type: number;
  day: number;
  reward: string;
}
interface Step {
  rechargeId: number;
  showReward: string;
  dayReward: string;
}

const NOT_YET = '还未达到领取条件';
const give = (player: Player, items: string | undefined): void => {
  for (const [itemId, count] of splitCosts(items)) gain(player, itemId, count);
};
const open = (player: Player, box: number | undefined): void => {
  for (const { itemId, count } of inBox(player, box)) gain(player, itemId, count);
};
const ofKind = (player: Player, kind: number): number =>
  (Object.values(player.zone.content.tables.activitys) as Activity[]).find(({ showType }) => showType === kind)?.id ?? 0;

const paymentsOf = (player: Player) => deedsOf(player).payments ?? [];
/** A payment counts for the largest reward that it reaches. */
function earnedBy(player: Player, award: Award): number {
  const sizes = table<Award>(player, 'dbchongzhi', ofKind(player, Kind.single)).map(({ rmb }) => rmb);
  const next = Math.min(...sizes.filter(rmb => rmb > award.rmb));
  return Math.min(TIMES, paymentsOf(player).filter(({ rmb }) => rmb >= award.rmb && rmb < next).length);
}

/** Sums "yuan → days", and on how many days the role has paid so much. */
const sums = (player: Player): [yuan: number, days: Day[]][] =>
  Object.entries((player.zone.content.tables.sevenpay as Record<number, Record<number, Day[]>>)[1]!).map(([yuan, days]) => [
    Number(yuan),
    days,
  ]);
function daysWith(player: Player, yuan: number): number {
  const days: Record<number, number> = {};
  for (const { rmb, day } of paymentsOf(player)) days[day] = (days[day] ?? 0) + rmb;
  return Object.values(days).filter(sum => sum >= yuan).length;
}
const markOf = ({ group, type, day }: Day): number => 1000 * group + 100 * type + day;

/** The lists of goals of an event, one a day. */
const eventDays = (player: Player, activity: number): number[][] =>
  String(activityOf(player, activity)?.param)
    .split(';')
    .map(goals => splitNum(goals, '&'));
function isDayDone(player: Player, activity: number, day: number): boolean {
  const goals = eventDays(player, activity)[day] ?? [];
  return goals.length > 0 && goals.every(goal => counted(player, goal, activity).now >= counted(player, goal, activity).needed);
}

const claims = (player: Player, activity: number): number => {
  const [step = 1] = splitNum(activityOf(player, activity)?.param2);
  return Math.floor(spentOn(player, activity) / step) - boardOf(player, activity).income;
};

/** A box runs for a week: its step, its end, and the day on which it was opened last. */
const tellBox: Boards[number] = (player, activityId, { floor, free, door }) =>
  player.send(4283, { activityId, rank: free ? floor : 0, timeOut: free, isReward: Number(door === player.zone.midnight) });
const tellSet: Boards[number] = (player, activityId, { income }) => player.send(4275, { activityId, isReward: income });

export const payGiftBoards: Boards = {
  [Kind.single](player, activityId, { bought }) {
    const infoList = table<Award>(player, 'dbchongzhi', activityId).map(award => {
      const curRewardCount = bought[award.id] ?? 0;
      return { id: award.id, CanReward: earnedBy(player, award) > curRewardCount, maxRewardCount: TIMES, curRewardCount };
    });
    player.send(4123, { activityId, infoList });
  },
  [Kind.days](player, activityId, { taken }) {
    const beanList = sums(player).map(([yuan, days], group) => {
      const paid = (isGreat: boolean) =>
        days.filter(day => (day.type === GREAT) === isGreat && taken.includes(markOf(day))).map(({ day }) => day);
      return { group, day: daysWith(player, yuan), rewardList: paid(false), bigRewardList: paid(true) };
    });
    player.send(4262, { activityId, turn: 1, time: 0, beanList });
  },
  [Kind.turns](player, activityId, { taken }) {
    const goalList = turnOf(player, activityId).map(({ goalid: goal }) => {
      const { now, needed } = counted(player, goal, activityId);
      const number = Long.createLongFromNumber;
      const rewardState = taken.includes(goal) ? 2 : Number(now >= needed);
      return { goalType: 1, goal, rewardState, leftCount: 0, now: number(now), total: number(needed) };
    });
    player.send(4284, { activityId, turn: 1, endTime: 0, goalList });
  },
  [Kind.events](player, activityId, { taken }) {
    const finishList = eventDays(player, activityId).map((_, index) => ({
      index,
      isReward: taken.includes(index) ? 2 : Number(isDayDone(player, activityId, index)),
    }));
    player.send(4286, { activityId, finishList, resetCount: 0 });
  },
  [Kind.each]: (player, activityId, { income: currentDrawRewardCount }) =>
    player.send(4085, { activityId, totalRechargeCount: counts(player, activityId), currentDrawRewardCount }),
  [Kind.spent]: (player, activityId) => player.send(4297, { activityId, count: claims(player, activityId) }),
  [Kind.box](player, activityId, board, activity) {
    tellBox(player, activityId, board, activity);
    tellBox(player, ALLIANCE_BOX, boardOf(player, ALLIANCE_BOX), activity);
  },
  ...Object.fromEntries(Kind.sets.map(kind => [kind, tellSet])),
  ...Object.fromEntries(
    Kind.rebates.map(kind => [kind, (player: Player, activityId: number) => player.send(4013, { days: paidDays(player), activityId })]),
  ),
};

/** So many payments count where each brings a reward. */
const counts = (player: Player, activity: number): number =>
  Math.min(paymentsOf(player).length, splitNum(activityOf(player, activity)?.param)[1] ?? 0);
/** Those whose reward waits. */
export const unrewarded = (player: Player, activity: number): number => counts(player, activity) - boardOf(player, activity).income;
/** Takes the reward for a payment. False where payments aren't counted one by one. */
export function claimPayment(player: Player, activity: number, reward: string): boolean {
  if (activityOf(player, activity)?.showType !== Kind.each) return false;
  if (unrewarded(player, activity) <= 0) refuse(player, NOT_YET);
  else {
    boardOf(player, activity).income++;
    give(player, reward);
    tellBoard(player, activity);
    countDeed(player, Counted.unrewarded);
  }
  return true;
}

const turnOf = (player: Player, activity: number) =>
  Object.values(
    (player.zone.content.tables.reloadactivity as Record<number, Record<number, { goalid: number; reward: string }[]>>)[activity]![1]!,
  );

/** Activates the next step of a box. False when the payment stands for none, or can't be made. */
export function buyBox(player: Player, recharge: number, cost: string): boolean {
  for (const activity of [ofKind(player, Kind.box), ALLIANCE_BOX]) {
    const steps = table<Step>(player, 'treasurebox', activity);
    const step = steps.findIndex(({ rechargeId }) => rechargeId === recharge);
    const board = boardOf(player, activity);
    if (step < 0) continue;
    if (board.free > seconds(player) || !pay(player, cost)) return false;
    Object.assign(board, { floor: step + 1, free: seconds(player) + WEEK, door: 0 });
    give(player, steps[step]!.showReward);
    return true;
  }
  return false;
}

export const payGiftHandlers: Handlers = {
  /** What a single payment has brought. */
  4124(player, [id]: [number]) {
    const activity = ofKind(player, Kind.single);
    const award = table<Award>(player, 'dbchongzhi', activity).find(one => one.id === id);
    const { bought } = boardOf(player, activity);
    if (!award || earnedBy(player, award) <= (bought[id] ?? 0)) return refuse(player, NOT_YET);
    bought[id] = (bought[id] ?? 0) + 1;
    give(player, award.reward);
    tellBoard(player, activity);
  },
  /** A day of the payments that follow each other. */
  4263(player, [activity, type, group, day]: [number, number, number, number]) {
    const [yuan = 0, days = []] = sums(player)[group] ?? [];
    const row = days.find(one => one.type === type && one.day === day);
    const { taken } = boardOf(player, activity);
    if (!row || daysWith(player, yuan) < day || taken.includes(markOf(row))) return refuse(player, NOT_YET);
    taken.push(markOf(row));
    give(player, row.reward);
    tellBoard(player, activity);
  },
  4285(player, [activity, , goal]: [number, number, number]) {
    const { taken } = boardOf(player, activity, Kind.turns);
    const row = turnOf(player, activity).find(({ goalid }) => goalid === goal);
    const { now, needed } = row ? counted(player, goal, activity) : { now: 0, needed: 1 };
    if (!row || now < needed || taken.includes(goal)) return refuse(player, NOT_YET);
    taken.push(goal);
    give(player, row.reward);
    tellBoard(player, activity);
  },
  /** The box for all tasks of a day. */
  4287(player, [activity, day]: [number, number]) {
    const { taken } = boardOf(player, activity, Kind.events);
    if (taken.includes(day) || !isDayDone(player, activity, day)) return refuse(player, NOT_YET);
    taken.push(day);
    open(player, splitNum(activityOf(player, activity)?.param2)[day]);
    tellBoard(player, activity);
  },
  /** The reward for every so many yuan that packs have cost. */
  4298(player, [activity]: [number]) {
    if (claims(player, activity) <= 0) return refuse(player, NOT_YET);
    boardOf(player, activity).income++;
    open(player, splitNum(activityOf(player, activity)?.param2)[2]);
    tellBoard(player, activity);
  },
  /** The prize for who has every pack of a set. */
  4276(player, [activity]: [number]) {
    const board = boardOf(player, activity, ...Kind.sets);
    if (board.income || !ownsAll(player, activity)) return refuse(player, NOT_YET);
    board.income = 1;
    open(player, splitNum(activityOf(player, activity)?.param)[0]);
    tellBoard(player, activity);
  },
  /** What an activated box brings today. */
  4282(player, [activity]: [number]) {
    const board = boardOf(player, activity);
    if (board.free <= seconds(player) || board.door === player.zone.midnight) return refuse(player, NOT_YET);
    board.door = player.zone.midnight;
    give(player, table<Step>(player, 'treasurebox', activity)[board.floor - 1]?.dayReward);
    tellBoard(player, ofKind(player, Kind.box));
  },
  /** A gift for what was paid today. */
  39005(player, [id]: [number]) {
    const { yuanToday = 0, dayGifts = [] } = deedsOf(player);
    const row = player.zone.content.tables.dailypay![id] as { show: number; reward: string } | undefined;
    if (!row || row.show > yuanToday || dayGifts.includes(id)) return refuse(player, NOT_YET);
    deedsOf(player).dayGifts = [...dayGifts, id];
    give(player, row.reward);
    sendPaid(player);
  },
};
