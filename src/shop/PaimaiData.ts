import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    paimai: PaimaiData;
  }
}

/** The auction house and the stalls. */
export class PaimaiData extends DataBase {
  paimaiListData?: object[];
  myPutonListData?: object[];
  unionRecordList?: object[];
  myBaiTanData?: object;
  allBaiTanData?: object[];
  myDealRecordIdList: string[] = [];
  costBackData: object[] = [];
  LimitSmelt: Record<number, number> = {};
  selectTab = -1;
  paimaiOrJishou = 0;
  curCareer = 0;
  curRank = '';
  worldEquipType = 999;
  worldTransLevel = 999;
  unionEquipType = 999;
  unionTransLevel = 999;
  paimaiUnionHit = false;
  open_kf = false;
  kfTips = true;
  endTime = 0;
  down7min = true;
  down3min = true;
  timeid = 0;
}
