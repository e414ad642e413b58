import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    godTower: GodTowerData;
  }
}

/** The god tower. */
export class GodTowerData extends DataBase {
  towerInfo?: {
    storey: number;
    firstType: number;
    dailyStorey: number;
    dailyType: number;
    turn: number;
    reward: number[];
    isActive: number;
  };
  fundReward: Record<number, boolean> = {};
  rankInfo?: { rank: number; rankInfos: { roleId: Long; name: string; rank: number; storey: number; updateTime: number }[] };
  dupWin = false;
}
