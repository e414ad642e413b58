import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    liveassist: LiveAssistData;
  }
}

/** Gifts to a streamer. */
export class LiveAssistData extends DataBase {
  leftCountList: { giftType: number; leftCount: number }[] = [];
  rewardHistoryList: { roleAudienceName: string; giftType: number }[] = [];
  isAnchor: number | boolean = false;
  tips = true;
}
