import { Long } from '../../src/net/Long';
import { deedsOf } from './activities';
import { unpack } from './bag';
import { backOf } from './lairs';
import type { Monster } from './Monster';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Bosses of whose return the role wants to hear, by monster. */
    awaited?: number[];
    /** Groups of which the role wants to use two attempts at once. */
    doubled?: number[];
    /** Points from the holy beasts, and those whose reward was taken. */
    beasts?: { points: number; taken: number[] };
  }
}

/** A boss on a floor. */
interface Row {
  groupId: number;
  map: number;
  monsterId: number;
}
/** How often a group of bosses pays a day. */
const DAILY = 5;
const HOLY = { from: 61, to: 64, points: 100, key: 100, steps: 630_001 } as const;

const rows = ({ zone }: Player): Row[] => Object.values((zone.content.tables.xingdou ?? {}) as Record<string, Row>);
const beastsOf = ({ character }: Player) => (character.beasts ??= { points: 0, taken: [] });

function countOf(player: Player, groupId: number) {
  const count = Math.max(0, DAILY - (deedsOf(player).floors?.[groupId] ?? 0));
  const add2Time = Math.ceil(player.zone.midnight / 1000) + 86_400;
  return { groupId, count, buyCount: 0, isActive: 0, add2Time, countLimit: DAILY };
}
function count(player: Player, group: number): void {
  const deeds = deedsOf(player);
  deeds.floors = { ...deeds.floors, [group]: (deeds.floors?.[group] ?? 0) + 1 };
}
const sendCounts = (player: Player): void =>
  player.send(
    162001,
    [...new Set(rows(player).map(({ groupId }) => groupId))].map(group => countOf(player, group)),
  );

/** How the bosses of some rows are. */
function sendBosses(player: Player, shown: readonly Row[]): void {
  const bosses = new Map(shown.map(({ map, monsterId }) => [monsterId, map]));
  player.send(
    162003,
    [...bosses].map(([configId, mapId]) => {
      const boss = player.zone.world(mapId).monsters.find(one => one.monsterId === configId);
      const reliveTime = Long.createLongFromNumber(backOf(player, boss) * 1000);
      return { configId, mapId, reliveTime, hp: boss?.died ? 0 : (boss?.hp ?? 0), maxHp: boss?.facts.hp ?? 0 };
    }),
  );
}

function sendPoints(player: Player): void {
  const { points, taken } = beastsOf(player);
  player.send(8076, { key: [HOLY.key], fenyinValue: [points] });
  player.send(8085, taken);
}
const sendAwaited = (player: Player): void =>
  player.send(
    73033,
    (player.character.awaited ?? []).map(monsterId => ({ monsterId, state: 1 })),
  );

/** How often the groups of bosses have dropped something today. */
export function sendDrops(player: Player): void {
  const counted = Object.entries(deedsOf(player).floors ?? {});
  player.send(
    30003,
    counted.map(([group, count]) => ({ group: Number(group), count })),
  );
}

/** A boss on a floor has fallen: it counts for its drops and for its group, and the holy beasts leave points. */
export function countGarden(player: Player, boss: Monster): void {
  const [drops] = String((player.zone.content.tables.monster[boss.monsterId] as { group?: string }).group ?? '').split('#');
  if (drops) {
    count(player, Number(drops));
    sendDrops(player);
  }
  const row = rows(player).find(({ map, monsterId }) => map === boss.world.id && monsterId === boss.monsterId);
  if (!row) return;
  const { groupId } = row;
  const isPaid = countOf(player, groupId).count > 0;
  count(player, groupId);
  sendCounts(player);
  if (!isPaid || groupId < HOLY.from || groupId > HOLY.to) return;
  beastsOf(player).points += HOLY.points;
  sendPoints(player);
}

export const gardenHandlers: Handlers = {
  162002: (player, [map]: [number]) =>
    sendBosses(
      player,
      rows(player).filter(row => row.map === map),
    ),
  162008: (player, [group]: [number]) => player.send(162009, countOf(player, group)),
  162012(player, [group]: [number]) {
    const { doubled = [] } = player.character;
    player.character.doubled = doubled.includes(group) ? doubled.filter(one => one !== group) : [...doubled, group];
    player.send(162011, player.character.doubled);
  },
  162010(player) {
    sendCounts(player);
    sendBosses(player, rows(player));
    sendPoints(player);
  },
  73032(player, [monsterId, state]: [number, number]) {
    const others = (player.character.awaited ?? []).filter(id => id !== monsterId);
    player.character.awaited = state ? [...others, monsterId] : others;
    player.send(73033, [{ monsterId, state }]);
  },
  73036: sendAwaited,
  /** Takes the reward for points. */
  8084(player, [point]: [number]) {
    const beasts = beastsOf(player);
    const steps = (player.zone.content.tables.global[HOLY.steps] as { value: string }).value.split('&').map(step => step.split('#'));
    const [, box] = steps.find(([needed]) => Number(needed) === point) ?? [];
    if (!box || beasts.points < point || beasts.taken.includes(point)) return;
    beasts.taken.push(point);
    unpack(player, box);
    sendPoints(player);
  },
};
