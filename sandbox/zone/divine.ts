import { Item } from '../../src/config/item';
import { splitCosts, splitNum, splitText } from '../../src/config/split';
import type { Content } from '../content/Content';
import { putOn, receive, take } from './bag';
import type { Character, Stack } from './Character';
import { allows } from './forge';
import { pieceGains } from './gains';
import type { Moments } from './moments';
import type { Player } from './Player';
import { itemRow } from './rules';
import type { Handlers } from './Session';

/** Divine weapons: their parts by slot, whether they are deployed, and what each part was fed. */
interface Divine {
  weapons: Record<number, { isUse: boolean; parts: Record<number, Stack> }>;
  fed: Record<number, number>;
  limit: number;
}
declare module './Character' {
  interface Character {
    divine?: Divine;
  }
}

const STONE = 4_003_018;
const settingOf = (content: Content, id: number): string => (content.tables.global[id] as { value: string }).value;
const divineOf = ({ character, zone }: Player): Divine =>
  (character.divine ??= { weapons: {}, fed: {}, limit: Number(settingOf(zone.content, 53001)) });
const weaponOf = (player: Player, weapon: number) => (divineOf(player).weapons[weapon] ??= { isUse: false, parts: {} });
const slotsOf = ({ zone }: Player, weapon: number) =>
  splitCosts((zone.content.tables.shenbing[weapon] as { equip: string } | undefined)?.equip);
const stepOf = ({ zone }: Player, { itemId }: Stack): number => itemRow(zone.content, itemId)[Item.step] ?? 0;

/** The level that some experience has come to. */
function levelAt(content: Content, experience: number): number {
  let left = experience;
  let level = 0;
  for (const need of splitNum(settingOf(content, 53004))) {
    left -= need;
    if (left < 0) break;
    level++;
  }
  return level;
}

function partRecord(player: Player, index: number, part: Stack | undefined) {
  const experienceValue = divineOf(player).fed[part?.lid ?? 0] ?? 0;
  const lv = levelAt(player.zone.content, experienceValue);
  return { index, itemId: part?.itemId ?? 0, equipId: part?.lid ?? 0, fromBean: null, shenBingIndex: 0, experienceValue, lv };
}
const tellPart = (player: Player, weapon: number, slot: number): void =>
  player.send(89007, { index: weapon, power: 0, fragmentInfo: partRecord(player, slot, weaponOf(player, weapon).parts[slot]) });

function sendDivine(player: Player): void {
  const { weapons, fed, limit } = divineOf(player);
  const shenBingList = Object.entries(weapons).map(([index, { isUse, parts }]) => {
    const fragmentList = Object.entries(parts).map(([slot, part]) => partRecord(player, Number(slot), part));
    return { index: Number(index), isUse, power: 0, fragmentList };
  });
  player.send(89010, limit);
  player.send(
    89011,
    Object.entries(fed).map(([equipId, experienceValue]) => ({
      equipId: Number(equipId),
      experienceValue,
      lv: levelAt(player.zone.content, experienceValue),
    })),
  );
  player.send(89001, { shenBingList, powerHistory: 0 });
}

/** What the parts of deployed weapons add. */
export function divineAttributes(content: Content, { divine }: Character): string[] {
  const parts = Object.values(divine?.weapons ?? {}).flatMap(({ isUse, parts }) => (isUse ? Object.values(parts) : []));
  return parts.flatMap(({ lid, itemId }) => {
    const level = levelAt(content, divine!.fed[lid] ?? 0);
    const strengthened = splitText(settingOf(content, 53002), '|').map(pair => splitNum(pair));
    return [pieceGains(content, itemId), ...strengthened.map(([id, value]) => `${id}#${value! * level}`)];
  });
}

/** Puts a part of the bag into a weapon; the one before it goes back. */
function place(player: Player, weapon: number, slot: number, lid: number): void {
  const { bag } = player.character;
  const { parts } = weaponOf(player, weapon);
  const part = bag.find(one => one.lid === lid);
  const lowest = slotsOf(player, weapon).find(([own]) => own === slot)?.[1];
  if (!part || !lowest || itemRow(player.zone.content, part.itemId)[Item.slot] !== slot || stepOf(player, part) < lowest) return;
  putOn(player, parts, slot, part);
  tellPart(player, weapon, slot);
}
function takeOff(player: Player, weapon: number, slots: readonly number[]): number[] {
  const { parts } = weaponOf(player, weapon);
  const filled = slots.filter(slot => parts[slot]);
  for (const slot of filled) {
    const part = parts[slot]!;
    delete parts[slot];
    receive(player, part);
  }
  return filled;
}
const best = (player: Player, slot: number): Stack | undefined =>
  player.character.bag
    .filter(({ itemId }) => itemRow(player.zone.content, itemId)[Item.slot] === slot)
    .sort((one, other) => stepOf(player, other) - stepOf(player, one))[0];

/** Puts a part where it is needed most: into the first weapon that has none or a worse one. */
export function placeAnywhere(player: Player, slot: number, lid: number): void {
  const part = player.character.bag.find(one => one.lid === lid);
  const weapons = Object.keys(player.zone.content.tables.shenbing).map(Number);
  const needy = weapons.find(weapon => {
    const old = weaponOf(player, weapon).parts[slot];
    return part && (!old || stepOf(player, old) < stepOf(player, part));
  });
  if (needy) place(player, needy, slot, lid);
}
export function raiseLimit(player: Player): boolean {
  player.send(89010, ++divineOf(player).limit);
  return true;
}

function deploy(player: Player, index: number, isUse: boolean): void {
  const { weapons, limit } = divineOf(player);
  const weapon = weaponOf(player, index);
  const row = player.zone.content.tables.shenbing[index] as { conditions: number } | undefined;
  const isWhole = slotsOf(player, index).every(([slot]) => weapon.parts[slot]);
  const deployed = Object.values(weapons).filter(one => one.isUse).length;
  if (!row || !allows(player, row.conditions) || (isUse && (!isWhole || deployed >= limit))) return;
  weapon.isUse = isUse;
  player.send(89004, { index, isUse, powerHistory: 0, powerCurrent: 0 });
}

export const divineHandlers: Handlers = {
  89002: (player, [weapon]: [number]) => deploy(player, weapon, true),
  89003: (player, [weapon]: [number]) => deploy(player, weapon, false),
  89005: (player, [weapon, slot, , lid]: [number, number, number, number]) => place(player, weapon, slot, lid),
  89006(player, [weapon, slot]: [number, number]) {
    if (takeOff(player, weapon, [slot]).length > 0) tellPart(player, weapon, slot);
  },
  /** Feeds stones and other parts to a part. */
  89008(player, [lids, weapon, slot, lid]: [number[], number, number, number]) {
    const part = weaponOf(player, weapon).parts[slot];
    const { fed } = divineOf(player);
    const highest = splitNum(settingOf(player.zone.content, 53004)).length;
    if (part?.lid !== lid || levelAt(player.zone.content, fed[lid] ?? 0) >= highest) return;
    const worth = Object.fromEntries(splitText(settingOf(player.zone.content, 53003), '|').map(pair => splitNum(pair)));
    for (const material of player.character.bag.filter(one => lids.includes(one.lid))) {
      fed[lid] = (fed[lid] ?? 0) + (material.itemId === STONE ? material.count : (worth[stepOf(player, material)] ?? 0));
      take(player, material, material.count);
    }
    player.send(89009, { shenBingId: weapon, fragmentInfo: partRecord(player, slot, part) });
  },
  /** Puts the best parts into a weapon. */
  89012(player, [weapon]: [number]) {
    for (const [slot] of slotsOf(player, weapon)) {
      const part = best(player, slot);
      const old = weaponOf(player, weapon).parts[slot];
      if (part && (!old || stepOf(player, part) > stepOf(player, old))) place(player, weapon, slot, part.lid);
    }
  },
  89013(player, [weapon]: [number]) {
    const slots = takeOff(
      player,
      weapon,
      slotsOf(player, weapon).map(([slot]) => slot),
    );
    player.send(89014, { index: weapon, power: 0, fragmentInfo: slots.map(slot => partRecord(player, slot, undefined)) });
  },
};

export const divineMoments: Moments = { logsIn: sendDivine };
