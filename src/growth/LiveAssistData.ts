import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    liveassist: LiveAssistData;
  }
}

/** Gifts to a streamer. */
export class LiveAssistData extends DataBase {
  override readonly news = ['counts', 'anchor'] as const;

  leftCountList: { giftType: number; leftCount: number }[] = []; // gifts left
  rewardHistoryList: { roleAudienceName: string; giftType: number }[] = [];
  isAnchor: number | boolean = false; // the player is a host of live shows
  /** The player wants to be asked before each gift. */
  tips = true;

  setAnchor(isAnchor: In<319002>): void {
    this.isAnchor = isAnchor;
    this.tell('anchor');
  }
  setLiveAssistInfo({ leftCountList, rewardHistoryList }: In<319003>): void {
    this.leftCountList = present(leftCountList);
    this.rewardHistoryList = present(rewardHistoryList);
    this.tell('counts');
  }
}
