import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { counted } from './activity';
import { gain, pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** Where the records of a role keep what it took: goals of the story and of the ascension, whole lines, and the stage. */
const GOALS = 8_098_000_000;
const LINES = 8_098_000;
const STAGE = 336_001;
const WHOLE_LINE = -1;

interface Line {
  id: number;
  goals: string;
  goalReward: string;
  storyReward: string;
}
interface Stage {
  goals: string;
  reward: string;
  cost: string;
}

const number = Long.createLongFromNumber;
const tables = ({ zone }: Player) => zone.content.tables;
const isTaken = ({ character }: Player, goal: number) => Boolean(character.records[GOALS + goal]);
function isDone(player: Player, goal: number): boolean {
  const { now, needed } = counted(player, goal, 0);
  return now >= needed;
}
function give(player: Player, reward: string): void {
  for (const [itemId, count] of splitCosts(reward)) gain(player, itemId, count);
}

const storyOf = (player: Player) => {
  const lines = Object.values(tables(player).storyline!) as Line[];
  const state = (goal: number) => (isTaken(player, goal) ? 2 : Number(isDone(player, goal)));
  return lines.map(({ id: cfgId, goals }) => ({
    cfgId,
    reward: player.character.records[LINES + cfgId] ?? 0,
    goalList: splitNum(goals, '|').map(goal => ({ goal, now: number(counted(player, goal, 0).now), rewardState: state(goal) })),
  }));
};

/** The stage of the ascension, which stands over the head. */
export const stageOf = ({ character }: Pick<Player, 'character'>): number => character.records[STAGE] ?? 1;

const ascensionOf = (player: Player) => {
  const feishengId = stageOf(player);
  const { goals } = tables(player).feisheng![feishengId] as Stage;
  const beans = splitNum(goals, '|').map(goalId => {
    const { now, needed } = counted(player, goalId, 0);
    return { goalId, now: number(now), total: number(needed), state: Number(isTaken(player, goalId)) };
  });
  return { feishengId, beans };
};

/** What a role was told last of both roads. */
const told = new WeakMap<Player, { story?: string; ascension?: string }>();
const toldTo = (player: Player) => told.get(player) ?? told.set(player, {}).get(player)!;

function sendStory(player: Player): void {
  const story = storyOf(player);
  toldTo(player).story = JSON.stringify(story);
  player.send(8099, story);
}
function sendAscension(player: Player): void {
  const ascension = ascensionOf(player);
  toldTo(player).ascension = JSON.stringify(ascension);
  player.send(336002, ascension);
}

/** The role has done something: who has looked at its roads hears how far it is now. */
export function followRoads(player: Player): void {
  const { story, ascension } = toldTo(player);
  if (story && story !== JSON.stringify(storyOf(player))) sendStory(player);
  if (ascension && ascension !== JSON.stringify(ascensionOf(player))) sendAscension(player);
}

/** Gives the reward of a finished task of the ascension, once. */
function payTask(player: Player, { goals, reward }: Stage, goal: number): void {
  const at = splitNum(goals, '|').indexOf(goal);
  if (at < 0 || isTaken(player, goal) || !isDone(player, goal)) return;
  player.character.records[GOALS + goal] = 1;
  give(player, splitText(reward, '|')[at]!);
}

export const roadHandlers: Handlers = {
  8097: sendStory,
  /** Takes the reward of a goal of the story, or that of a whole line. */
  8098(player, [id, index]: [number, number]) {
    const { records } = player.character;
    const line = tables(player).storyline![id] as Line | undefined;
    if (!line) return;
    const goals = splitNum(line.goals, '|');
    const goal = goals[index];
    if (index === WHOLE_LINE && !records[LINES + id] && goals.every(one => isTaken(player, one) || isDone(player, one))) {
      records[LINES + id] = 1;
      give(player, line.storyReward);
    } else if (goal && !isTaken(player, goal) && isDone(player, goal)) {
      records[GOALS + goal] = 1;
      give(player, splitText(line.goalReward, '|')[index]!);
    }
    sendStory(player);
  },
  /** Ascends to the next stage. What the last one has still to give comes with it. */
  336001(player) {
    const id = stageOf(player);
    const stage = tables(player).feisheng![id] as Stage;
    const { cost } = stage;
    const goals = splitNum(stage.goals, '|');
    const isReady = goals.every(goal => isTaken(player, goal) || isDone(player, goal));
    if (!isReady) return refuse(player, '请先完成当前境界的全部任务');
    if (!tables(player).feisheng![id + 1] || !pay(player, cost)) return;
    for (const goal of goals) payTask(player, stage, goal);
    player.character.records[STAGE] = id + 1;
    sendAscension(player);
  },
  336003: sendAscension,
  /** Takes the reward of a task of the ascension. */
  336004(player, [id, goal]: [number, number]) {
    if (id !== stageOf(player)) return;
    payTask(player, tables(player).feisheng![id] as Stage, goal);
    sendAscension(player);
  },
};

export const roadMoments: Moments = { slays: followRoads, rises: followRoads };
