import { DataBase } from '../data/DataBase';
import { GlobelUtil } from '../util/GlobelUtil';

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

  /** What a part is called. */
  getPosName(part: number): string {
    return GlobelUtil.getPosName(part);
  }

  /** The same in the series that devours, where rings and bracelets count once; the blanks keep the names in columns. */
  getTunShiPosName(part: number): string {
    return { 2: '戒指  ', 3: '手镯  ' }[part] ?? (part >= 1 && part <= 8 ? this.getPosName(part) : '');
  }
}
