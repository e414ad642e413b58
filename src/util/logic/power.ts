import { Item, type ItemRow } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { formLevels } from '../forms';

/** A worn piece, or one that could be worn. */
export interface Piece {
  itemId?: number;
  config?: ItemRow;
  /** Extra attributes: the best ones of its kind, and those it was rolled with. */
  bestAttBean?: object | null;
  jiPinBean?: object | null;
}

type Places = Readonly<Record<number, number | undefined>>;

/** Rings, bracelets and two special series are worn in pairs: the second place by the first. */
export const PARTNERS: Places = { 2: 9, 3: 10, 805: 828, 806: 829 };
/** The other place of each. */
export const OTHER_PLACE: Places = { ...PARTNERS, 9: 2, 10: 3, 828: 805, 829: 806 };

/** Two pieces whose rolled attributes don't count. */
const WITHOUT_ROLLED = ['龙城神器', '龙城神甲'];

const powerIn = (bean: object | null | undefined): number => (bean as { power?: number } | null | undefined)?.power ?? 0;

/** The power of a piece: its own, that of its buffs and that of its extra attributes. */
export function getAllPower(row: ItemRow | null | undefined, best?: object | null, rolled?: object | null): number {
  const known = row && cm.item[row[Item.id] ?? 0];
  let power = (known ?? row)?.[Item.power] ?? 0;
  if (known) for (const buff of splitNum(known[Item.buffs])) power += cm.buff[buff]?.nbvalue ?? 0;
  power += powerIn(best);
  return WITHOUT_ROLLED.includes(row?.[Item.name] ?? '') ? power : power + powerIn(rolled);
}

export const powerOf = (piece: Piece | null | undefined): number =>
  piece ? getAllPower(piece.config, piece.bestAttBean, piece.jiPinBean) : 0;

const wornPower = (slot: number): number => powerOf(gd.player.getEquipByPos(slot));

/** The power that a new piece must beat in a slot: of a pair that of the weaker piece, 0 while one place is free. */
export function checkNbvalue(slot: number): number {
  const partner = PARTNERS[slot];
  return partner ? Math.min(wornPower(slot), wornPower(partner)) : wornPower(slot);
}

/** Further slots that owned titles or appearances open beside a slot, in the order of their keys. */
export function extraSlots(slot: number): number[] {
  const [extra, owned] =
    slot >= 220 && slot <= 227
      ? [gd.player.zhSSD, gd.fame.titleDic]
      : slot >= 3101 && slot <= 3104
        ? [gd.player.zhSSD1, formLevels()]
        : [{}, {}];
  return Object.entries(extra[slot] ?? {})
    .filter(([key]) => key in owned)
    .map(([, further]) => further);
}

/** The same where a slot has opened further ones: that of the weakest piece in any of them. */
export const leastWorn = (slot: number): number => Math.min(checkNbvalue(slot), ...extraSlots(slot).map(wornPower));

/** The slot that a new piece goes into: beside a stronger one when there is a weaker place. */
export function checkSubType(slot: number, piece: Piece): number {
  const worn = gd.player.getEquipByPos(slot);
  const partner = PARTNERS[slot];
  if (partner) return worn && powerOf(worn) > wornPower(partner) ? partner : slot;
  const power = powerOf(piece);
  if (!worn || powerOf(worn) < power) return slot;
  return extraSlots(slot).find(further => !gd.player.getEquipByPos(further) || wornPower(further) < power) ?? slot;
}

/** The first or the second place of a pair. */
export function checkSubType2(slot: number, first: boolean): number {
  return slot === 2 || slot === 3 ? (first ? slot : PARTNERS[slot]!) : slot;
}
