import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    goalVipData: GoalVipData;
  }
}

/** Sponsor tiers. */
export class GoalVipData extends DataBase {
  firstopen = true;
  showEffLv?: number;
  activityGifts?: number[];
  lv?: number;
}
