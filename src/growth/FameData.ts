import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    fame: FameData;
  }
}

/** Titles and appearances the player has. */
export class FameData extends DataBase {
  titleDic: Record<number, { titleId: number; level: number; timeout: number; attrFloor?: { curFloor: number; hasFloor: number } }> = {};
  onTitleDic: Record<number, { titleId: number; index: number }> = {};
  heroOnTitleDic: Record<number, { titleId: number; index: number }> = {};
  titleCaoLv = 0;
  heroTitleCaoLv = 0;
  caoSpecialNum = 0;
  heroCaoSpecialNum = 0;
  fashionInfo: { titleId: number; level: number }[] = [];
  fashionTuPo: Record<number, number> = {};
  hunHuanCount: Record<number, { totalCount: number; attrList: { attrGroup: number; count: number }[] }> = {};
  huijiArr: { titleId: number; level: number }[] = [];
  heroHuijiArr: { titleId: number; level: number }[] = [];
  TunShiGrowUp: { level?: number; count?: number } = {};
  titleRewards: Record<number, number> = {};
  level?: number;
  fameInfo?: object;
  putOnRoleOrHero = 0;
  devourList?: Record<number, number[]>;
  specPlatforam?: number[];
}
