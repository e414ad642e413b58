import { splitNum } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { deedsOf } from './activity';
import { dailyAttempts, Help } from './assistants';
import { CHARMS, pay, unpack } from './bag';
import { attemptsFor } from './doubling';
import { backOf, sendStamina } from './lairs';
import type { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './activity' {
  interface Deeds {
    /** Of today's force, what bosses of other places have taken. */
    force?: number;
  }
}

declare module './Character' {
  interface Character {
    /** Bosses of whose return the role wants to hear, by monster. */
    awaited?: number[];
    /** Points from the holy beasts, and those whose reward was taken. */
    beasts?: { points: number; taken: number[] };
  }
}

/** A boss on a floor. */
interface Row {
  groupId: number;
  map: number;
  monsterId: number;
  /** How often one more fight can be bought a day, and for how much. */
  param1?: string;
}
/** How often a group of bosses pays a day. */
const DAILY = 5;
const SEA = 9;
const HOLY = { from: 61, to: 64, points: 100, key: 100, steps: 630_001 } as const;

const rows = ({ zone }: Player): Row[] =>
  Object.values((zone.content.tables.xingdou ?? {}) as Record<string, Row>).map(row => ({ ...row, map: Number(row.map) }));
const beastsOf = ({ character }: Player) => (character.beasts ??= { points: 0, taken: [] });

function countOf(player: Player, groupId: number) {
  const { floors, bought } = deedsOf(player);
  const buyCount = bought?.[groupId] ?? 0;
  const countLimit = groupId === SEA ? dailyAttempts(player, Help.sea, DAILY) : DAILY;
  const count = Math.max(0, countLimit + buyCount - (floors?.[groupId] ?? 0));
  const add2Time = Math.ceil(player.zone.midnight / 1000) + 86_400;
  return { groupId, count, buyCount, isActive: 0, add2Time, countLimit };
}
function count(player: Player, group: number, times = 1): void {
  const deeds = deedsOf(player);
  deeds.floors = { ...deeds.floors, [group]: (deeds.floors?.[group] ?? 0) + times };
}
/** The force of the sleeping dragon: all of it a day, and what the fall of a lord takes. */
const FORCE = { most: 222_001, cost: 10, lords: 60 } as const;
export function forceOf(player: Player): number {
  const { value } = player.zone.content.tables.global[FORCE.most] as { value: number };
  const { floors, force = 0 } = deedsOf(player);
  return Math.max(0, value - FORCE.cost * (floors?.[FORCE.lords] ?? 0) - force);
}
/** Takes some of it; false when nothing is left. */
export function spendForce(player: Player, cost: number): boolean {
  if (!forceOf(player)) return false;
  const deeds = deedsOf(player);
  deeds.force = (deeds.force ?? 0) + cost;
  player.send(8071, forceOf(player));
  return true;
}

function sendCounts(player: Player): void {
  player.send(
    162001,
    [...new Set(rows(player).map(({ groupId }) => groupId))].map(group => countOf(player, group)),
  );
  player.send(8071, forceOf(player));
}

/** How the bosses of some rows are. */
function sendBosses(player: Player, shown: readonly Row[]): void {
  const bosses = new Map(shown.map(({ map, monsterId }) => [monsterId, map]));
  player.send(
    162003,
    [...bosses].map(([configId, mapId]) => {
      const boss = player.zone.world(mapId, player.lid).monsters.find(one => one.monsterId === configId);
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
function sendDrops(player: Player): void {
  const counted = Object.entries(deedsOf(player).floors ?? {});
  player.send(
    30003,
    counted.map(([group, count]) => ({ group: Number(group), count })),
  );
}

/** Whether the player has bought or hired more attempts on a page with floors of bosses, and one is left for this boss. */
export const paysOnFloor = (player: Player, boss: Monster): boolean =>
  rows(player).some(({ map, monsterId, groupId }) => {
    if (map !== boss.world.id || monsterId !== boss.monsterId) return false;
    const { count, countLimit, buyCount } = countOf(player, groupId);
    return count > 0 && countLimit + buyCount > DAILY;
  });

/** A boss on a floor has fallen: it counts for its drops and for its group, and the holy beasts leave points. Answers how often it drops. */
export function countGarden(player: Player, boss: Monster): number {
  const [kind] = String((player.zone.content.tables.monster[boss.monsterId] as { group?: string }).group ?? '').split('#');
  if (kind) {
    count(player, Number(kind));
    sendDrops(player);
  }
  const here = rows(player).filter(({ map, monsterId }) => map === boss.world.id && monsterId === boss.monsterId);
  const groups = [...new Set(here.map(({ groupId }) => groupId))];
  if (!groups.length) return 1;
  const holy = groups.find(group => group >= HOLY.from && group <= HOLY.to);
  const isPaid = holy !== undefined && countOf(player, holy).count > 0;
  const taken = groups.map(group => attemptsFor(player, 'doubled', group, countOf(player, group).count));
  for (const [at, group] of groups.entries()) count(player, group, taken[at]);
  sendCounts(player);
  const drops = Math.max(1, ...taken);
  if (!isPaid) return drops;
  beastsOf(player).points += HOLY.points * drops;
  sendPoints(player);
  return drops;
}

export const gardenHandlers: Handlers = {
  162002: (player, [map]: [number]) =>
    sendBosses(
      player,
      rows(player).filter(row => row.map === map),
    ),
  /** One more fight with a group of bosses. */
  162007(player, [group]: [number]) {
    const row = rows(player).find(({ groupId, param1 }) => groupId === group && param1);
    const [most = 0, price = 0] = splitNum(row?.param1);
    const deeds = deedsOf(player);
    const before = deeds.bought?.[group] ?? 0;
    if (before >= most) return refuse(player, '购买次数已用完');
    if (!pay(player, `${CHARMS}#${price}`)) return;
    deeds.bought = { ...deeds.bought, [group]: before + 1 };
    sendCounts(player);
  },
  162008: (player, [group]: [number]) => player.send(162009, countOf(player, group)),
  162010(player) {
    sendCounts(player);
    sendBosses(player, rows(player));
    sendPoints(player);
    sendStamina(player);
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

export const gardensMoments: Moments = { enters: sendDrops, hires: sendCounts };
