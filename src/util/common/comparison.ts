import type { Cell, Table } from '../../config/cm';
import { BigType, Item, type ItemRow } from '../../config/item';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { PlayerData } from '../../data/player/PlayerData';
import { Html } from '../Html';
import { sameCareerByHeroType, sameItemUseByHeroType, sameSexByHeroType } from '../logic/items';
import { checkNbvalue, extraSlots, getAllPower, leastWorn, OTHER_PLACE, PARTNERS, type Piece, powerOf } from '../logic/power';
import { seriesTests } from '../logic/slots';
import { getpreceAttr } from './attrLists';
import { attrText, getXianLingAttr } from './attrText';

declare module '../../config/cm' {
  interface Cm {
    equipsuit2: Table<Equipsuit2Row>;
  }
}

/** A suit of several pieces. */
export interface Equipsuit2Row {
  /** How many pieces it needs. */
  num: number;
  /** Slots of the suit, and the names of their pieces in the same order. */
  subType: string;
  name?: string;
  suit_name?: string;
  /** Suits whose pieces count as well. */
  superClass?: Cell;
  /** Suits that a text does not show right after this one. */
  subClass?: Cell;
  desc1?: string;
  desc2?: string;
  att?: Cell;
  percentage?: Cell;
  youxiaatt?: Cell;
  buffid?: Cell;
  effects?: Cell;
}

/** What a piece is worth to the player: the gain in power and the player's id, or neither. */
export type Gain = [gain: number | null, playerId: PlayerData['uid'] | null];

/** An item that could be worn. */
type Entry = Pick<Piece, 'itemId' | 'bestAttBean' | 'jiPinBean'>;

const rowOf = (entry: Entry): ItemRow | undefined => cm.item[entry.itemId ?? 0];
const isEquipment = (row: ItemRow | undefined): row is ItemRow => row?.[Item.bigType] === BigType.equipment;
const stepOf = (itemId: number | undefined): number => cm.item[itemId ?? 0]?.[Item.step] ?? 0;

/** Whether two slots are the same or the two places of a pair. */
export const judge2 = (slot: number, other: number): boolean => slot === other || OTHER_PLACE[slot] === other;

/** Whether a piece fits a slot and the player has its level or rebirth. */
export function judge1(row: ItemRow | undefined, target: number, player?: PlayerData): boolean {
  if (!isEquipment(row)) return false;
  const slot = row[Item.slot] ?? 0;
  if (player !== gd.player) return judge2(slot, target);
  const tooLow = player.level < (row[Item.level] ?? 0) && player.reinId < (row[Item.rebirth] ?? 0);
  if (tooLow || !judge2(slot, target)) return false;
  const wing = gd.wing.roleWing?.wingId;
  const onRing = (one: number) => one >= 45 && one <= 48;
  return !wing || !onRing(slot) || !onRing(target) || Number(row[Item.useParam]) <= (cm.ring[wing]?.group ?? 0);
}

/** The gain of a piece over what is worn in its slot. */
export function judge7(entry: Entry): Gain {
  const row = rowOf(entry);
  if (!isEquipment(row)) return [null, null];
  const gain = getAllPower(row, entry.bestAttBean, entry.jiPinBean) - checkNbvalue(row[Item.slot] ?? 0);
  return gain > 0 ? [gain, gd.player.uid] : [null, null];
}

const Kind = { antique: 1200, soul: 2001 } as const;

/** Whether a piece that is judged by its rank alone is better than the worn one; undefined where the power counts. */
function outranks(row: ItemRow): boolean | undefined {
  const slot = row[Item.slot] ?? 0;
  if (row[Item.kind] === Kind.antique) return compareAntiqueRank(row[Item.id] ?? 0);
  if (row[Item.kind] === Kind.soul) return compareShengHunRank(row[Item.id] ?? 0);
  return seriesTests.isShenBingFiveEquip(slot) ? gd.shenbing.checkIsBetterSubType(slot, row[Item.step] ?? 0) : undefined;
}

/** What a piece has over the worn one of its slot; nothing for one that isn't better or has other needs. Where the rank decides, no gain is named. */
function gainIf(entry: Entry, isFor: (row: ItemRow) => boolean): Gain | null {
  const row = rowOf(entry);
  if (!row) return null;
  const isHigher = outranks(row);
  if (isHigher !== undefined) return isHigher ? [null, null] : null;
  const slot = row[Item.slot] ?? 0;
  const suits = sameCareerByHeroType(row[Item.upgradeCareer], 1) && sameSexByHeroType(row[Item.sex], 1);
  if (!slot || !suits || !isFor(row)) return null;
  const gain = getAllPower(row, entry.bestAttBean, entry.jiPinBean) - leastWorn(slot);
  return gain > 0 ? [gain, gd.player.uid] : null;
}

/** What the player gains by wearing a piece; nothing for one that is not for him. Arrows, offers and red dots follow from it. */
export const gainOf = (entry: Entry): Gain | null =>
  gainIf(entry, row => isEquipment(row) && sameCareerByHeroType(row[Item.career], 1) && sameItemUseByHeroType(row[Item.role], 1));

/** Whether recycling keeps a piece as a better one, whoever can wear it: his hero may, and tables name the career for recycling apart. */
export const isAboveWorn = (entry: Entry): boolean => !!gainIf(entry, () => true);

/** The same as far as the player is told of it: a series of slots may still be closed to him. */
export const gainNow = (entry: Entry): Gain | null =>
  seriesTests.isMhSystem(rowOf(entry)?.[Item.slot] ?? 0) && !gd.player.mhIsAct ? null : gainOf(entry);

/** The slot that a new piece should be worn in; 0 when nothing there is weaker. */
export function judge8(itemId: number): number {
  const row = cm.item[itemId];
  const slot = row?.[Item.slot] ?? 0;
  const worn = (place: number): Piece | undefined => gd.player.getEquipByPos(place);
  const partner = PARTNERS[slot];
  if (partner) return powerOf(worn(partner)) >= powerOf(worn(slot)) ? slot : partner;
  const hasExtra = (slot >= 220 && slot <= 227) || (slot >= 3101 && slot <= 3104);
  const power = row?.[Item.power] ?? 0;
  if (!hasExtra || !worn(slot) || powerOf(worn(slot)) < power) return slot;
  return extraSlots(slot).find(place => powerOf(worn(place)) < power) ?? 0;
}

/** Adds a suit and all suits that it leads to. */
export function getRoundID(suitId: number, family: number[]): void {
  if (!suitId || family.includes(suitId)) return;
  family.push(suitId);
  for (const id of splitNum(cm.equipsuit2[suitId]?.superClass)) getRoundID(id, family);
}

/** Whether the piece in a slot belongs to a family of suits. */
const inFamily = (slot: number, family: readonly number[]): boolean =>
  splitNum(gd.player.getEquipByPos(slot)?.config?.[Item.suits])
    .slice(0, 2)
    .some(id => family.includes(id));

/** Which slots of a suit would be filled with a new piece in `target`; a suit piece that is there already adds nothing. */
export function getSuitEquip(slots: readonly number[], family: readonly number[], target: number): number[] {
  return slots.flatMap((slot, i) => (inFamily(slot, family) !== (slot === target) ? [i] : []));
}

/** Whether wearing a piece would complete its suit. */
export function judgeSuit(entry: Entry): boolean {
  const row = rowOf(entry);
  const slot = row?.[Item.slot] ?? 0;
  if (!isEquipment(row) || slot < 1 || slot > 10) return false;
  if (!sameCareerByHeroType(row[Item.career], 1) || !sameSexByHeroType(row[Item.sex], 1)) return false;
  const ids = splitNum(row[Item.suits]).filter(id => cm.equipsuit2[id]);
  if (ids.length === 0) return false;
  const family: number[] = [];
  for (const id of ids) getRoundID(id, family);
  const slots = splitNum(cm.equipsuit2[ids[0]!]!.subType);
  const needed = cm.equipsuit2[ids.at(-1)!]!.num;
  return [slot, OTHER_PLACE[slot]].some(place => !!place && getSuitEquip(slots, family, place).length === needed);
}

const WORN = 0xffe400;
const MISSING = 0xb2b2b2;

/** The block of a tooltip that tells of a suit: its pieces, and what each stage gives. */
export function getSuitShow(suitIds: readonly number[]): string {
  const shown = suitIds.filter((id, i) => cm.equipsuit2[id] && !splitNum(cm.equipsuit2[suitIds[i - 1]!]?.subClass).includes(id));
  if (shown.length === 0) return '';
  const rows = shown.map(id => cm.equipsuit2[id]!);
  const family: number[] = [];
  for (const id of shown) getRoundID(id, family);
  const worn = splitNum(rows[0]!.subType).map(slot => inFamily(slot, family));
  const count = worn.filter(Boolean).length;

  let text = `${Html.str(rows[0]!.suit_name ?? '', 0xff0000)}${Html.str(`(${count}/${rows.at(-1)!.num})`, 0x28ef01)}\n`;
  const names = splitText(rows[0]!.name);
  names.forEach((name, i) => {
    text += Html.str(`${name}    `, worn[i] ? WORN : MISSING) + (i % 2 === 1 || i === names.length - 1 ? '\n' : '');
  });
  rows.forEach((row, i) => {
    const color = count >= row.num ? WORN : MISSING;
    const block = [
      attrText(row.att, { nameColor: color, valueColor: color }),
      getpreceAttr(row.percentage, color, color)
        .map(line => line.name + line.attribute)
        .join('<br>'),
    ]
      .filter(Boolean)
      .join('\n');
    const all = block + getXianLingAttr(row.youxiaatt, true, color, color);
    text += `${row.desc1 ?? ''}\n${Html.str((all && `${all}\n`) + (row.desc2 ?? ''), color)}${i < rows.length - 1 ? '\n' : ''}`;
  });
  return text;
}

/** Whether an antique outranks the one in its position. */
export function compareAntiqueRank(itemId: number): boolean {
  const position = Number(cm.item[itemId]?.[Item.useParam]) || 0;
  return position !== 0 && stepOf(itemId) > stepOf(gd.antique.equipInfo[position]);
}

/** Whether a realm piece outranks the one in its slot. */
export function compareShengHunRank(itemId: number): boolean {
  const worn = gd.player.getEquipByPos(cm.item[itemId]?.[Item.slot] ?? 0);
  return !worn || stepOf(itemId) > stepOf(worn.itemId);
}
