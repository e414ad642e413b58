import { splitCosts } from '../../src/config/split';
import { counted } from './activity';
import { gain, pay, unpack } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** A day of the festival: its tasks and the box of each. */
interface Day {
  id: number;
  tasks: [goal: number, box: number][];
  allreward: string;
}
/** An exchange of items, which can be made so many times. */
interface Exchange {
  id: number;
  activityid: number;
  costid: string;
  reward: string;
  limit?: number;
}

const rowsOf = <Row>({ zone }: Player, table: string) => Object.values((zone.content.tables[table] ?? {}) as Record<number, Row>);

/** What was claimed stands among the records of the role: tasks by their goal, the great reward of a day by the day. */
const keyOf = (day: number, goal: number): number => -800_000_000 - (goal || day);

function trialRecord(player: Player, { id: cfgId, tasks }: Day) {
  const { records } = player.character;
  const beans = tasks.map(([goalId, boxId]) => {
    const { now: count, needed } = counted(player, goalId, 0);
    return { goalId, boxId, count, isFinish: count >= needed, isTaked: Boolean(records[keyOf(cfgId, goalId)]) };
  });
  return { cfgId, beans, hasAllReward: Boolean(records[keyOf(cfgId, 0)]) };
}

const madeKey = (id: number): number => -600_000 - id;
const made = ({ character }: Player, id: number): number => character.purchases.filter(([key]) => key === madeKey(id)).length;

function sendExchanges(player: Player): void {
  const rows = rowsOf<Exchange>(player, 'change');
  for (const activityId of new Set(rows.map(({ activityid }) => activityid))) {
    const beanList = rows.filter(row => row.activityid === activityId).map(({ id }) => ({ cfgId: id, changeCount: made(player, id) }));
    player.send(4126, { activityId, beanList, count: 0 });
  }
}

/** How far a role was with the tasks when it was told last. */
const told = new WeakMap<Player, string>();

function sendTrials(player: Player): void {
  const trials = rowsOf<Day>(player, 'trial').map(day => trialRecord(player, day));
  told.set(player, JSON.stringify(trials));
  player.send(309001, trials);
}
/** The role has done something that the tasks may count. */
function followTrials(player: Player): void {
  const trials = rowsOf<Day>(player, 'trial').map(day => trialRecord(player, day));
  if (told.get(player) !== JSON.stringify(trials)) sendTrials(player);
}

function sendFestival(player: Player): void {
  sendTrials(player);
  sendExchanges(player);
}

export const festivalHandlers: Handlers = {
  /** Takes the box of a task, or without a task the great reward of the day. */
  309002(player, [id, goal]: [number, number]) {
    const day = rowsOf<Day>(player, 'trial').find(one => one.id === id);
    if (!day) return;
    const { beans, hasAllReward } = trialRecord(player, day);
    const task = beans.find(({ goalId }) => goalId === goal);
    const mayTake = task ? task.isFinish && !task.isTaked : !goal && !hasAllReward && beans.every(({ isFinish }) => isFinish);
    if (!mayTake) return;
    player.character.records[keyOf(id, goal)] = 1;
    if (task) unpack(player, task.boxId);
    else for (const [itemId, count] of splitCosts(day.allreward)) gain(player, itemId, count);
    player.send(309003, trialRecord(player, day));
  },
  4127(player, [id]: [number]) {
    const row = rowsOf<Exchange>(player, 'change').find(one => one.id === id);
    if (!row || (row.limit && made(player, id) >= row.limit) || !pay(player, row.costid)) return;
    for (const [itemId, count] of splitCosts(row.reward)) gain(player, itemId, count);
    player.character.purchases.push([madeKey(id), 1, player.zone.now]);
    sendExchanges(player);
  },
};

export const festivalMoments: Moments = { logsIn: sendFestival, slays: followTrials, rises: followTrials };
