import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    operData: OperData;
  }
}

/** Privileges of the platform the player came from. */
export class OperData extends DataBase {
  operRewardInfo: Record<number, Record<number, { giftId: number; status: number }>> = {};
  operOnlineTime: Record<number, Long> = {};
  operLv = 0;
  operVipExtra = 0;
  operNormalLv = 0;
  wankaLv = 0;
  wankaExp = 0;
  crazyState = 0;
  blueInfo?: object;
  operBuffId = 0;
  skinRewardState = 0;
  timer = 0;
  timer2 = 0;
}
