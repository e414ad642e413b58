import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    newFakeVipData: NewFakeVipData;
  }
}

/** Progress of a goal. */
export interface VipGoal {
  goalId: number;
  curCount: number;
  isDone: number;
}

/** Goal VIP levels and their goals. */
export class NewFakeVipData extends DataBase {
  lv?: number;
  NewViplv = 0;
  goalData: Record<number, Record<number, VipGoal>> = {}; // level -> goal -> state
  allGaolsData: Record<number, VipGoal> = {};
  rewardStateData: Record<number, number> = {};
  useCount?: number;
  LockStateData?: { lockLevel: number; completeNum: number; duplicateLeftCount: number };
  storelv = 0;
  storeTips = true;
  firstVipHint = true;
  zhangjieName: string[] = [];
}
