import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    thor: ThorEquipData;
  }
}

/** A part of the thunder-god equipment. */
export interface ThorPart {
  index: number;
  level: number;
}

/** What one body wears of a group. */
export interface ThorRole {
  leiShenIndexInfo: ThorPart[];
  fightPower: number;
}

/** The thunder-god equipment by group. */
export class ThorEquipData extends DataBase {
  thorEquip?: Record<number, ThorRole[]>; // group -> entry of the role
  thorPuInfo: Record<number, { group: number; level: number; fightPower: number }> = {};

  /** The part of a group that the role (1) or the hero (2) wears, none while it isn't active. */
  getThorEquipByPart(roleType: number, group: number, part: number): ThorPart | undefined {
    return this.thorEquip?.[group]?.[roleType - 1]?.leiShenIndexInfo.find(one => one.index === part);
  }
}
