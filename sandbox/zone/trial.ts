import { GATE_MAP, gateOf, TRIAL_MAP } from '../content/features/trial';
import { asPrize, gain, pay } from './bag';
import { loseAndGoHome } from './defeat';
import { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';

declare module './Character' {
  interface Character {
    trials?: Trials;
  }
}

/** How far a role has come in the star-group trial and in the gates, and which floor rewards it took. */
export interface Trials {
  floor: number;
  claimed: number[];
  /** What the paid fund gave already; absent while it isn't paid. */
  fund?: number[];
  /** The storey of the gates that comes next, counted through all groups from 0. */
  gate: number;
  /** The day on which the last group was swept. */
  swept?: number;
  /** Fights at the gates of a day. */
  fights?: { day: number; count: number };
}
interface Instance {
  id: number;
  monsterId: number;
  showRewards: string;
}

const STOREYS = 7;
const GATES = 70;
const DAILY = 10;
const FUND_PRICE = 135_333;
const nobody = { bossOwnerName: '', bossOwnerUnionName: '', isShowOwner: 1, effect: 0, dropType: 0 };

const trialsOf = ({ character }: Player): Trials => (character.trials ??= { floor: 1, claimed: [], gate: 0 });
const tableOf = <Row>({ zone }: Player, table: string) => zone.content.tables[table] as Record<number, Row | undefined>;
/** Where a role stands in the gates. */
const placeOf = (player: Player): [group: number, storey: number] => {
  const { gate } = trialsOf(player);
  return [1 + Math.floor(gate / STOREYS), 1 + (gate % STOREYS)];
};

function grant(player: Player, reward: string): ReturnType<typeof asPrize>[] {
  return reward.split(/[&|]/).map(part => {
    const [itemId = 0, count = 0] = part.split('#').map(Number);
    gain(player, itemId, count);
    return asPrize({ itemId, count });
  });
}

function tellTrial(player: Player): void {
  const { floor, fund, claimed } = trialsOf(player);
  player.send(326001, { cfgId: floor, turn: 1, reward: fund ?? [], isActive: Number(!!fund) });
  player.send(234006, claimed);
}
function fightsOf(player: Player) {
  const trials = trialsOf(player);
  const { midnight } = player.zone;
  if (trials.fights?.day !== midnight) trials.fights = { day: midnight, count: 0 };
  return trials.fights;
}
function tellGates(player: Player): void {
  const [group, storey] = placeOf(player);
  player.send(174001, { group, storey, alreadyGrade: 0, leftCount: DAILY - fightsOf(player).count });
}

/** What the home screen wants to know of both. */
function sendTrials(player: Player): void {
  tellTrial(player);
  tellGates(player);
}

const isTrial = ({ id, content }: World): boolean => id - TRIAL_MAP + 1 in content.tables.hjztReward!;

/** The guard of a trial or of a gate has fallen. False on other maps. */
export function winTrial(player: Player, { world }: Monster): boolean {
  const trials = trialsOf(player);
  if (world.id === GATE_MAP) {
    world.finish(player.zone.now);
    const [group, storey] = placeOf(player);
    const row = tableOf<Record<number, { showReward: string }>>(player, 'tianguan')[group]![storey]!;
    trials.gate++;
    tellGates(player);
    const itemBean = grant(player, row.showReward);
    player.conclude(() => player.send(174004, { duplicateId: gateOf(group, storey), success: true, itemBean, ...nobody }));
    return true;
  }
  const floor = tableOf<{ id: number; reward: string }>(player, 'hjztReward')[world.id - TRIAL_MAP + 1];
  if (!floor) return false;
  world.finish(player.zone.now);
  if (floor.id < trials.floor) return true;
  trials.floor = floor.id + 1;
  tellTrial(player);
  const itemBeanList = grant(player, floor.reward);
  player.conclude(() => player.send(326004, { itemBeanList, success: true }));
  return true;
}

/** Activates the fund that a payment stands for. False when it stands for something else, or can't be paid. */
export function buyTrialFund(player: Player, recharge: number, cost: string): boolean {
  const trials = trialsOf(player);
  const isFund = tableOf<{ value: string }>(player, 'global')[FUND_PRICE]!.value.split('#')[1] === String(recharge);
  if (!isFund || trials.fund || !pay(player, cost)) return false;
  trials.fund = [];
  tellTrial(player);
  return true;
}

export const trialHandlers: Handlers = {
  326002: tellTrial,
  /** What the fund gives for a floor. */
  326008(player, [id]: [number]) {
    const { fund, floor } = trialsOf(player);
    const step = tableOf<Record<number, { nun: number; reward: string }>>(player, 'hjztFund')[1]![id];
    if (!step || !fund || fund.includes(id) || floor <= step.nun) return;
    fund.push(id);
    grant(player, step.reward);
    tellTrial(player);
  },
  326003(player) {
    const { floor } = trialsOf(player);
    if (tableOf(player, 'hjztReward')[floor]) return player.zone.travel(player, TRIAL_MAP + floor - 1);
    refuse(player, '已全部通关');
    if (isTrial(player.world)) player.zone.travel(player, player.zone.home);
  },
  326006(player) {
    const climbers = [...player.zone.characters.everybody].filter(({ trials }) => trials && trials.floor > 1);
    const ranks = climbers
      .sort(({ trials: a }, { trials: b }) => b!.floor - a!.floor)
      .map(({ id, name, trials }, at) => ({ id, rank: at + 1, roleName: name, duplicateId: trials!.floor - 1, useTime: 60 }));
    player.send(326007, { qunXingRankList: ranks, personRank: ranks.find(({ id }) => id === player.lid) ?? null });
  },
  /** Takes the reward of a floor that was won. */
  234007(player, [floor]: [number]) {
    const { claimed, floor: next } = trialsOf(player);
    if (floor < 1 || floor >= next || claimed.includes(floor)) return;
    claimed.push(floor);
    grant(player, tableOf<Instance>(player, 'duplicate')[TRIAL_MAP + floor - 1]!.showRewards);
    player.send(234006, [floor]);
  },
  /** Who is through all gates has the rewards of the last group once a day. */
  174005(player) {
    const trials = trialsOf(player);
    if (trials.gate < GATES || trials.swept === player.zone.midnight) return refuse(player, '今日已扫荡');
    trials.swept = player.zone.midnight;
    const storeys = Object.values(tableOf<Record<number, { showReward: string }>>(player, 'tianguan')[GATES / STOREYS]!);
    const itemBean = storeys.flatMap(({ showReward }) => grant(player, showReward));
    player.send(174004, { duplicateId: gateOf(GATES / STOREYS, STOREYS), success: true, itemBean, ...nobody });
  },
  /** Fights for the next storey of the gates: its guard waits alone. */
  174003(player) {
    const [group, storey] = placeOf(player);
    if (trialsOf(player).gate >= GATES) return;
    const fights = fightsOf(player);
    if (fights.count >= DAILY) return refuse(player, '今日挑战次数已用完');
    fights.count++;
    tellGates(player);
    const world = player.zone.world(GATE_MAP, player.lid);
    for (const monster of world.monsters) world.remove(monster);
    const { monsterId } = tableOf<Instance>(player, 'duplicate')[gateOf(group, storey)]!;
    world.put(new Monster(world, world.number(), { monster: monsterId, x: 15, y: 11, radius: 1, count: 1 }));
    player.zone.travel(player, GATE_MAP);
  },
};

/** A trial or a gate is lost. The way back leads to the trial's own window. */
function loseTrial(player: Player): void {
  const { world } = player;
  if (isTrial(world)) player.send(326004, { itemBeanList: [], success: false });
  if (isTrial(world) || world.id === GATE_MAP) loseAndGoHome(player);
}

export const trialMoments: Moments = { isIn: sendTrials, loses: loseTrial };
