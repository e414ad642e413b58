import { splitCosts } from '../../src/config/split';
import { TRIAL } from '../content/features/master';
import { counted, deedsOf } from './activity';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Goal {
  day: number;
  group: number;
  index: number;
  goal: number;
  showReward: string;
}
/** A reward for points. */
interface Step {
  id: number;
  value1: number;
  showReward: string;
}

/** What a claimed goal counts. */
const POINTS = 10;
const Claim = { goal: 1, points: 2 } as const;

const daysOf = ({ zone }: Player) => zone.content.tables.master![TRIAL] as Record<number, Record<number, Record<number, Goal>>>;
const goalsOf = (player: Player) =>
  Object.values(daysOf(player)).flatMap(groups => Object.values(groups).flatMap(goals => Object.values(goals)));
const pointsOf = (player: Player): number => POINTS * (deedsOf(player).trial?.length ?? 0);

function taskOf(player: Player, { day, group, index, goal }: Goal) {
  const { now: completeCount, needed: total } = counted(player, goal, TRIAL);
  const rewardState = deedsOf(player).trial?.includes(index) ? 2 : Number(completeCount >= total);
  return { activityId: TRIAL, day, group, index, goal, completeCount, total, rewardState };
}

/** How far the trial has come, and which rewards for its points were taken. */
export function sendMaster(player: Player): void {
  const dayInfoList = Object.entries(daysOf(player)).map(([day, groups]) => ({
    day: Number(day),
    groupInfo: Object.entries(groups).map(([group, goals]) => ({
      group: Number(group),
      indexInfo: Object.values(goals).map(goal => taskOf(player, goal)),
    })),
  }));
  player.send(4106, { activityId: TRIAL, huoyue: pointsOf(player), dayInfoList, cfgList: [], activeList: [], activityReward: [] });
  player.send(4109, deedsOf(player).trialSteps ?? []);
}

export const masterHandlers: Handlers = {
  /** Claims a goal of the trial, or a reward for its points. */
  4107(player, [kind, id]: [number, number]) {
    const deeds = deedsOf(player);
    const give = (items: string) => {
      for (const [itemId, count] of splitCosts(items)) gain(player, itemId, count);
      sendMaster(player);
    };
    if (kind === Claim.points) {
      const step = Object.values(player.zone.content.tables.mastershow![TRIAL] as Record<number, Step>).find(one => one.id === id);
      const taken = (deeds.trialSteps ??= []);
      if (!step || taken.includes(id) || pointsOf(player) < step.value1) return;
      taken.push(id);
      return give(step.showReward);
    }
    const goal = goalsOf(player).find(({ index }) => index === id);
    if (!goal || taskOf(player, goal).rewardState !== 1) return;
    (deeds.trial ??= []).push(id);
    give(goal.showReward);
  },
};

export const masterMoments: Moments = { logsIn: sendMaster, rises: sendMaster };
