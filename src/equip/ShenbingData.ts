import { cm } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    shenbing: ShenbingData;
  }
}

/** One divine weapon: whether it is deployed, and its pieces by position. */
export interface SBData {
  isUse: boolean;
  zbDic: Record<number, object>;
}

/** Divine weapons and the pieces placed in them. */
export class ShenbingData extends DataBase {
  allSBInfo: Record<number, SBData> = {};
  sbLimit?: number;
  sbStrengInfo: { equipId: Long; experienceValue: number; lv: number }[] = [];
  isAllZhan = false;
  maxRankCanQH = 0;
  limitRankDic: Record<number, Record<number, number>> = {};
  rankAndExpDic?: Record<number, number>;
  lvAndNeedExpDic?: Record<number, number>;
  sbNameList?: string[][];

  /** The attributes of a strengthen level: those of one level, as often. */
  getStrengAttr(level: number): string {
    const scaled = (_: string, id: string, value: string) => `${id}#${Number.parseInt(value, 10) * level}`;
    return (cm.global[53002]?.value ?? '').replace(/(\d+)#(\d+)/g, scaled);
  }
}
