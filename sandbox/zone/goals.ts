import { splitCosts } from '../../src/config/split';
import { Counted } from '../content/features/activity';
import { type Activity, countDeed, deedsOf, goalBean, goalsOf } from './activity';
import { changeAtOnce, gain, unpack } from './bag';
import { tellBoard } from './boards';
import { sendDaily } from './daily';
import { sendPasses } from './holdings';
import type { Moments } from './moments';
import type { Player } from './Player';
import { payTasks } from './passes';
import { claimPayment } from './payGifts';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { sendVault } from './vault';
import { claimBurden } from './welfare';

interface Reward {
  id: number;
  reward: string;
  day: number;
}

/** The activity of the vault: who asks for its goals looks at its offers. */
const VAULT = 4273;
/** The kind of the page whose boxes open before the player, and the reason that tells so. */
const BOXES = 2004;
const BOX_OPENED = 45;

const tables = (player: Player) => player.zone.content.tables;
const activitiesOf = (player: Player, group: number) =>
  (Object.values(tables(player).activitys) as Activity[]).filter(activity => activity.group === group);

/** The sign-in: the day after the last one that was signed is open. */
function sendSignIn(player: Player): void {
  const { signed, signedAt, sums } = deedsOf(player);
  const isSigned = signedAt === player.zone.midnight;
  const state = (id: number) => (id <= signed ? 3 : Number(id === signed + 1 && !isSigned));
  const qiandaoList = Object.keys(tables(player).qiandao).map(id => ({ id: Number(id), state: state(Number(id)) }));
  player.send(27001, { round: 1, qiandaoDay: signed, curIsQianDao: isSigned, qiandaoList, getGiftList: sums });
}

function reward(player: Player, items: string): void {
  for (const [itemId, count] of splitCosts(items)) gain(player, itemId, count);
}

/** How far the role is with the goals of everything in the group of an activity. */
export function sendGoals(player: Player, activity: number): void {
  const groupId = (tables(player).activitys[activity] as Activity).group;
  const activityList = activitiesOf(player, groupId).map(({ id: activityId }) => ({
    activityId,
    goalBean: goalsOf(player, activityId).map(row => goalBean(player, row)),
  }));
  player.send(4004, { groupId, activityList });
}

export const goalHandlers: Handlers = {
  /** Takes the reward of a goal. */
  4001(player, [activityId, type, goal]: [number, number, number]) {
    const activity = tables(player).activitys[activityId] as Activity | undefined;
    const row = goalsOf(player, activityId).find(one => one.goal === goal && one.type === type);
    if (!activity) return;
    if (!row) return claimBurden(player, activityId, type, goal);
    if (claimPayment(player, activityId, row.showReward)) return;
    const before = goalBean(player, row);
    if (before.rewardState !== 1) return refuse(player, before.rewardState ? '奖励已领取' : '还未达到领取条件');
    if (row.count && before.leftCount <= 0) return refuse(player, '奖励已被领完');
    const give = () => reward(player, row.showReward);
    if (activity.showType === BOXES) changeAtOnce(player, BOX_OPENED, give);
    else give();
    deedsOf(player).claimed.push(goal);
    const { rewardState: state, leftCount } = goalBean(player, row);
    player.send(4002, { activityId, type, group: activity.group, goal, state, leftCount });
  },
  /** The goals of a group. */
  4003(player, [groupId]: [number]) {
    const activities = activitiesOf(player, groupId).map(({ id }) => id);
    payTasks(player);
    if (activities[0]) sendGoals(player, activities[0]);
    sendPasses(player, groupId);
    for (const activity of activities) {
      tellBoard(player, activity);
      player.send(4019, { activityId: activity, num: deedsOf(player).logins });
      const hasRewardList = deedsOf(player).stages?.[activity];
      if (hasRewardList) player.send(4347, { activity, hasRewardList });
    }
    if (activities.includes(VAULT)) sendVault(player);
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
  /** Signs in. */
  27002(player, [day]: [number]) {
    const deeds = deedsOf(player);
    const row = tables(player).qiandao[day] as Reward | undefined;
    if (!row || deeds.signedAt === player.zone.midnight || day !== deeds.signed + 1) return;
    reward(player, row.reward);
    Object.assign(deeds, { signed: day, signedAt: player.zone.midnight });
    sendSignIn(player);
    countDeed(player, Counted.maySign);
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

export const goalsMoments: Moments = { logsIn: sendSignIn };
