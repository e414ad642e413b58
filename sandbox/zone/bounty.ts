import { pay, unpack } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    bounties?: Bounties;
  }
}

/** The bounties of a day: three are offered at a time. */
export interface Bounties {
  day: number;
  offered: { id: number; state: number }[];
  accepted: number;
  replaced: number;
}

const KIND = 3;
const OFFERED = 3;
const FREE = 2;
const [OPEN, ACCEPTED, FINISHED, CLAIMED] = [0, 1, 2, 3];

interface Task {
  id: number;
  type: number;
  goals: string;
  rewards: number;
  immediately: string;
}

const tables = ({ zone }: Player) => zone.content.tables;
const taskOf = (player: Player, id: number) => tables(player).task[id] as Task;
const rules = (player: Player) => tables(player).taskparameter![KIND] as { num: number; parameter: string };

function draw(player: Player): Bounties['offered'] {
  const all = (Object.values(tables(player).task) as Task[]).filter(({ type }) => type === KIND);
  const mixed = all.map(({ id }) => ({ id, at: Math.random() })).sort((one, other) => one.at - other.at);
  return mixed.slice(0, OFFERED).map(({ id }) => ({ id, state: OPEN! }));
}

function bountiesOf(player: Player): Bounties {
  const { character, zone } = player;
  if (character.bounties?.day !== zone.midnight)
    character.bounties = { day: zone.midnight, offered: draw(player), accepted: 0, replaced: 0 };
  return character.bounties;
}

function send(player: Player): void {
  const { offered, accepted, replaced } = bountiesOf(player);
  player.send(102007, {
    taskList: offered.map(({ id: taskId, state }) => ({
      taskId,
      state,
      goalDataList: [{ goalId: Number(taskOf(player, taskId).goals), curCount: Number(state >= FINISHED!) }],
    })),
    leftAcceptCount: rules(player).num - accepted,
    leftFreeRefreshCount: Math.max(0, FREE - replaced),
  });
}

/** A monster fell: a bounty on it is earned. */
export function bountyKill(player: Player, monsterId: number): void {
  const { goals } = tables(player);
  const hunted = player.character.bounties?.offered.find(
    ({ id, state }) => state === ACCEPTED && (goals[taskOf(player, id).goals] as { param: number }).param === monsterId,
  );
  if (!hunted) return;
  hunted.state = FINISHED!;
  send(player);
}

/** Pays a bounty that was earned. */
export function claimBounty(player: Player, id: number): void {
  const bounty = bountiesOf(player).offered.find(one => one.id === id && one.state === FINISHED);
  if (!bounty) return;
  bounty.state = CLAIMED!;
  unpack(player, taskOf(player, id).rewards);
  send(player);
}

export const bountyHandlers: Handlers = {
  102006: player => send(player),
  /** Accepts a bounty. */
  102008(player, [id]: [number]) {
    const bounties = bountiesOf(player);
    const bounty = bounties.offered.find(one => one.id === id && one.state === OPEN);
    if (bounties.accepted >= rules(player).num) return refuse(player, '今日接取次数已用完');
    if (!bounty) return;
    bounty.state = ACCEPTED!;
    bounties.accepted++;
    send(player);
  },
  /** Draws new ones; those that were accepted stay. */
  102010(player) {
    const bounties = bountiesOf(player);
    if (bounties.accepted >= rules(player).num) return refuse(player, '今日接取次数已用完');
    if (bounties.replaced >= FREE && !pay(player, rules(player).parameter.split('&')[1])) return;
    const kept = bounties.offered.filter(({ state }) => state === ACCEPTED || state === FINISHED);
    const fresh = draw(player).filter(({ id }) => !kept.some(one => one.id === id));
    bounties.offered = [...kept, ...fresh].slice(0, OFFERED);
    bounties.replaced++;
    send(player);
  },
  /** Ends an accepted one at once, for a price. */
  102011(player, [id]: [number]) {
    const bounty = bountiesOf(player).offered.find(one => one.id === id && one.state === ACCEPTED);
    if (!bounty || !pay(player, taskOf(player, id).immediately)) return;
    bounty.state = FINISHED!;
    send(player);
  },
};

export const bountyMoments: Moments = { logsIn: send };
