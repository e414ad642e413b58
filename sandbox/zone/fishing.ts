import { splitNum } from '../../src/config/split';
import { FIRST_FISH } from '../content/features/fishing';
import { deedsOf } from './activity';
import { gain, pay } from './bag';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    pond?: Pond;
  }
}

/** A role's pond: it catches while nobody looks. */
export interface Pond {
  level: number;
  /** Until when its catches are counted, in seconds. */
  since: number;
  fish: Record<number, number>;
  /** What was earned, and on which day. */
  earned: number;
  day: number;
}
interface Sale {
  name: string;
  count: number;
  size: number;
}
interface Row {
  storageLimit: number;
  goals: string;
  cost?: string;
}

const MONEY = 6;
const SALES = 9;
const sales: Sale[] = [];

const seconds = ({ zone }: Player): number => Math.floor(zone.now / 1000);
const rowOf = ({ zone }: Player, level: number) => (zone.content.tables.fish as Record<number, Row | undefined>)[level];
const perFish = ({ zone }: Player): number => Number((zone.content.tables.global as Record<number, { value: number }>)[143_001]!.value);
const countOf = ({ fish }: Pond): number => Object.values(fish).reduce((sum, count) => sum + count, 0);

function pondOf(player: Player): Pond {
  const { midnight } = player.zone;
  const pond = (player.character.pond ??= { level: 1, since: seconds(player), fish: {}, earned: 0, day: midnight });
  if (pond.day !== midnight) Object.assign(pond, { day: midnight, earned: 0 });
  return pond;
}

/** Takes out what has bitten since the last look. Higher ponds hold better fish. */
function fishOn(player: Player): number[] {
  const pond = pondOf(player);
  const room = Math.floor((60 * rowOf(player, pond.level)!.storageLimit) / perFish(player)) - countOf(pond);
  const bites = Math.floor((seconds(player) - pond.since) / perFish(player));
  const caught = Array.from({ length: Math.min(room, bites) }, () => FIRST_FISH + Math.floor(Math.random() * pond.level));
  for (const id of caught) pond.fish[id] = (pond.fish[id] ?? 0) + 1;
  pond.since = bites >= room ? seconds(player) : pond.since + bites * perFish(player);
  return caught;
}

function tasksOf(player: Player, level: number) {
  const counts: Record<number, number> = { 1: player.character.level, 2: deedsOf(player).kills };
  const goals = player.zone.content.tables.goals as Record<number, { type: number }>;
  return splitNum(rowOf(player, level)?.goals).map(goalId => ({ goalId, curCount: counts[goals[goalId]!.type] ?? 0 }));
}

function tell(player: Player): void {
  const caught = fishOn(player);
  const { level, since, fish, earned } = pondOf(player);
  const fishes = Object.entries(fish).map(([id, count]) => ({ cfgId: Number(id), count }));
  const isFull = countOf(pondOf(player)) * perFish(player) >= 60 * rowOf(player, level)!.storageLimit;
  player.send(324002, {
    fishpondID: level,
    fishes,
    tasks: tasksOf(player, level + 1),
    time: isFull ? 0 : since,
    num: earned,
    catches: sales,
  });
  if (caught.length)
    player.send(
      324006,
      caught.map(cfgId => ({ cfgId, count: 1 })),
    );
}

export const fishHandlers: Handlers = {
  324001: tell,
  /** Sells everything. */
  324003(player) {
    fishOn(player);
    const pond = pondOf(player);
    const items = player.zone.content.tables.item as Record<number, Record<number, string>>;
    const count = Object.entries(pond.fish).reduce((sum, [id, many]) => sum + many * splitNum(items[Number(id)]![12])[1]!, 0);
    if (!count) return refuse(player, '鱼篓里还没有鱼');
    gain(player, MONEY, count);
    Object.assign(pond, { fish: {}, earned: pond.earned + count });
    sales.push({ name: player.character.name, count, size: 0 });
    sales.splice(0, sales.length - SALES);
    tell(player);
  },
  324005(player) {
    const pond = pondOf(player);
    const next = rowOf(player, pond.level + 1);
    const goals = player.zone.content.tables.goals as Record<number, { count: number }>;
    const isReady = tasksOf(player, pond.level + 1).every(({ goalId, curCount }) => curCount >= goals[goalId]!.count);
    if (!next) return;
    if (!isReady) return refuse(player, '升级目标还未完成');
    if (!pay(player, next.cost ?? '')) return;
    pond.level++;
    tell(player);
  },
};
