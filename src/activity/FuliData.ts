import { rowsOf } from '../config/cm';
import { cm } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    fuli: FuliData;
  }
}

/** Days of the sign-in: 1 can be signed, 2 was missed and can be made good, 3 is signed. */
export const DayState = { open: 1, missed: 2, signed: 3 } as const;

/** What a change of the sign-in was: a day was signed, or the reward for a sum of days was claimed. */
const Change = { day: 1, sum: 2 } as const;

/** The sign-in calendar. */
export class FuliData extends DataBase {
  override readonly news = ['signedIn', 'signInRewards', 'inviteCode', 'found'] as const;
  declare readonly told: {
    signedIn: { change: number };
  };

  round = 0; // month of the sign-in, as in `qiandao`
  qiandaoDay = 0; // days signed in
  qiandaoInfoDic: Record<number, number> = {}; // day -> `DayState`
  curIsQianDao = false; // signed in today
  getGiftList: number[] = []; // claimed rows of `qiandaoLeiji`
  /** Sums of days whose reward can be claimed. */
  checkCurLeiji: Record<number, boolean> = {};
  /** What was missed and can be had later. */
  fuliRetrieveData?: { index: number; leftFindCount: number }[];
  inviteCode = '';
  /** The code of somebody else that the player is still asked for. */
  needInviteCode = '';
  /** The player no longer wants to be asked before something that was missed is bought. */
  RetrieveTip = false;

  setAllQiandaoInfo(record: In<27001>): void {
    const claimed = record.getGiftList.length > this.getGiftList.length && record.qiandaoDay === this.qiandaoDay;
    this.round = record.round;
    this.qiandaoDay = record.qiandaoDay;
    this.curIsQianDao = record.curIsQianDao;
    this.getGiftList = record.getGiftList;
    this.qiandaoInfoDic = Object.fromEntries(present(record.qiandaoList).map(({ id, state }) => [id, state]));
    const sums = rowsOf(cm.qiandaoLeiji).filter(row => row.round === this.round);
    this.checkCurLeiji = Object.fromEntries(sums.map(({ id, day }) => [id, day <= this.qiandaoDay && !this.getGiftList.includes(id)]));
    this.tell('signedIn', { change: claimed ? Change.sum : Change.day });
  }

  /** The code with which the player invites others. */
  changeInviteCode(code: In<1025>): void {
    this.inviteCode = code;
    this.tell('inviteCode', code);
  }
  changeNeedInviteCode(code: In<1027>): void {
    this.needInviteCode = code;
  }

  initFindData(list: In<109001>): void {
    this.fuliRetrieveData = present(list);
    this.tell('found');
  }
  changeFindData(record: In<109003>): void {
    const entry = this.fuliRetrieveData?.find(({ index }) => index === record.index);
    if (entry) entry.leftFindCount = record.leftFindCount;
    this.tell('found', record);
  }

  /** Whether the reward for a sum of days can be claimed. */
  checkLeiji(): boolean {
    return Object.values(this.checkCurLeiji).includes(true);
  }
}
