import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    kuafuDuel: KuafuDuelData;
  }
}

/** The duel for points between servers. */
export class KuafuDuelData extends DataBase {
  duelPoints?: { level: number; index: number; num: number }[];
  crossGroup?: number[];
  selfScore?: number;
  totalScore?: number;
  oneDuelInfo?: object;
  myTeamInfo?: object;
  leaderId?: Long;
  tvtInviteTipsList: Record<string, { leaderId: Long; leaderName: string }> = {};
  duelresult?: object;
  isFightEnd = false;
  duelRankInfo?: object;
  duelOwner?: object;
}
