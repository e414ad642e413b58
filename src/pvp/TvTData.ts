import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    tvt: TvTData;
  }
}

/** The 3v3 team and its matches. */
export class TvTData extends DataBase {
  teamId?: Long;
  leaderId?: Long;
  teamArr: Record<string, object> = {};
  signUp = false;
  round = 0;
  tvtInviteTipsList: Record<string, { leaderId: Long; leaderName: string }> = {};
  tvtRankInfo?: object;
  canPromote = false;
  leftTimes = 0;
  matchStatus = 0;
  teamMatchArr: Record<string, object> = {};
  challengeCount = 0;
  hasRewardList: number[] = [];
  tvtDuplicateInfo?: object;
  duplicateArr: Record<string, object> = {};
  tvtRewardPanelInfo?: object;
  lastOperateStartMatchTime = 0;
  tvtMatchRecordInfo?: object[];
}
