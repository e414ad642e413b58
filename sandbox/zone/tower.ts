import { gain, pay } from './bag';
import { DAY } from './calendar';
import { loseAndGoHome, loseInstance } from './defeat';
import type { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    climb?: Climb;
  }
}

/** How far a role has come in the god tower. */
export interface Climb {
  /** The next floor. */
  storey: number;
  /** Prizes that were taken: the first one, and the day of the last daily one. */
  first?: boolean;
  daily?: number;
  fund: number[];
  /** The fund was paid. */
  funded?: boolean;
}

interface Floor {
  readonly id: number;
  readonly duplicate: number;
}

const State = { none: 0, waits: 1, taken: 2 } as const;

const climbOf = ({ character }: Player): Climb => (character.climb ??= { storey: 1, fund: [] });
const floorsOf = ({ zone }: Player): Floor[] => Object.values((zone.content.tables.TowerDx as Record<number, Record<number, Floor>>)[1]!);
const today = ({ zone }: Player): number => Math.floor(zone.now / DAY);

function grant(player: Player, reward: string): void {
  for (const part of reward.split('&')) {
    const [itemId = 0, count = 0] = part.split('#').map(Number);
    gain(player, itemId, count);
  }
}
const globalOf = (player: Player, id: number): string =>
  (player.zone.content.tables.global as Record<number, { value: string }>)[id]!.value;

function tell(player: Player): void {
  const { storey, first, daily, fund, funded } = climbOf(player);
  const climbed = storey > 1;
  const firstType = first ? State.taken : climbed ? State.waits : State.none;
  const dailyType = daily === today(player) ? State.taken : climbed ? State.waits : State.none;
  player.send(215002, { storey, firstType, dailyStorey: storey - 1, dailyType, turn: 1, reward: fund, isActive: Number(!!funded) });
  const climbers = [...player.zone.characters.everybody].filter(one => (one.climb?.storey ?? 1) > 1);
  const rankInfos = climbers
    .sort((a, b) => b.climb!.storey - a.climb!.storey)
    .map(({ id, name, climb }, at) => ({ roleId: id, name, rank: at + 1, storey: climb!.storey - 1, updateTime: 0 }));
  player.send(215003, { rank: rankInfos.find(({ roleId }) => roleId === player.character.id)?.rank ?? 0, rankInfos });
}

const floorOf = (player: Player): Floor | undefined => floorsOf(player).find(({ duplicate }) => duplicate === player.world.id);

/** The guard of a floor has fallen: the floor is won, and pays once. False on other maps. */
export function winFloor(player: Player, { world }: Monster): boolean {
  const floor = floorOf(player);
  if (!floor) return false;
  world.finish(player.zone.now);
  const climb = climbOf(player);
  if (floor.id < climb.storey) return true;
  climb.storey = floor.id + 1;
  grant(player, (player.zone.content.tables.duplicate as Record<number, { showRewards: string }>)[floor.duplicate]!.showRewards);
  player.send(71005, { sucess: 1 });
  tell(player);
  player.conclude(() => player.send(215006, { isSuccess: true, size: floor.id, isSwap: false }));
  return true;
}

/** Activates the fund that a payment stands for. False when it stands for something else, or can't be paid. */
export function buyFund(player: Player, recharge: number, cost: string): boolean {
  const climb = climbOf(player);
  const isFund = globalOf(player, 135321).split('#')[1] === String(recharge);
  if (!isFund || climb.funded || !pay(player, cost)) return false;
  climb.funded = true;
  tell(player);
  return true;
}

export const towerHandlers: Handlers = {
  /** What the fund gives for a floor. */
  215009(player, [id]: [number]) {
    const { fund, funded, storey } = climbOf(player);
    const step = (player.zone.content.tables.TowerFund as Record<number, Record<number, { nun: number; reward: string }>>)[1]![id];
    if (!step || !funded || fund.includes(id) || storey <= step.nun) return;
    fund.push(id);
    grant(player, step.reward);
    tell(player);
  },
  215001: tell,
  /** Enters the next floor. */
  215005(player, [wanted]: [number]) {
    const floor = floorsOf(player).find(({ id }) => id === wanted);
    const { storey } = climbOf(player);
    if (floor && wanted < storey) refuse(player, '此层已通关');
    else if (floor && wanted === storey) player.zone.travel(player, floor.duplicate);
  },
  215007(player) {
    const climb = climbOf(player);
    if (climb.first || climb.storey < 2) return;
    climb.first = true;
    grant(player, globalOf(player, 135307));
    tell(player);
  },
  215008(player) {
    const climb = climbOf(player);
    if (climb.daily === today(player) || climb.storey < 2) return;
    climb.daily = today(player);
    gain(player, 20, 10 * (climb.storey - 1));
    tell(player);
  },
};

/** Who was beaten is carried home; whose time is over reads so where he stands, and leaves. */
function loseFloor(player: Player): void {
  if (!floorOf(player)) return;
  if (player.world.ends) loseAndGoHome(player);
  else loseInstance(player);
}

export const towerMoments: Moments = { loses: loseFloor, isIn: tell };
