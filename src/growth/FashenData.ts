import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    fashen: FashenData;
  }
}

/** A growth track as the server sends it. */
export interface GrowthTrack {
  type: number;
  rank: number;
  star: number;
  huanhuaId: number;
}

/** Growth tracks: each has a stage (rank) and a level (star). */
export class FashenData extends DataBase {
  type = 0;
  rank = 0;
  star = 0;
  huanhuaId = 0;
  guardrank = 0;
  guardstar = 0;
  guardId = 0;
  mdrank = 0;
  mdstar = 0;
  zgrank = 0;
  zgstar = 0;
  wgrank = 0;
  wgstar = 0;
  zwrank = 0;
  zwstar = 0;
  cbrank = 0;
  cbstar = 0;
  jmrank = 0;
  jmstar = 0;
  jzrank = 0;
  jzstar = 0;
  sjrank = 0;
  sjstar = 0;
  xlrank = 0;
  xlstar = 0;
  jianZhongrank = 0;
  jianZhongstar = 0;
  whrank = 0;
  whstar = 0;
  xingChengList: Record<number, GrowthTrack> = {};
  shengShouList: Record<number, GrowthTrack> = {};
  typeList: Record<number, number> = {}; // track -> level, of every track ever received
  fsRankList: Record<number, number> = {};
  rewardGetCnt = 0;
  bhTypeList: Record<number, number[]> = {};
  fabaoData: Record<number, { type: number; lv: number; group: number }> = {};
}
