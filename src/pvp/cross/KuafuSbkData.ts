import { DataBase } from '../../data/DataBase';

declare module '../../data/gd' {
  interface Gd {
    kuafusbk: KuafuSbkData;
  }
}

/** Who holds the castle between servers. */
interface CastleRecord {
  allyName: string;
  leaderBean?: object;
  secondBean?: object;
  thirdBean?: object;
}

/** The cross-server castle siege. */
export class KuafuSbkData extends DataBase {
  skbUnionName = '';
  mapPanelInfo?: object;
  scoreRankInfo?: object;
  sbkLeaderBean?: object;
  sbkSecondBean?: object;
  sbkThirdBean?: object;

  updateMapPanelInfo(record: object): void {
    this.mapPanelInfo = record;
    this.sendNotif(618);
  }
  updateScoreRankInfo(record: object): void {
    this.scoreRankInfo = record;
    this.sendNotif(619);
  }
  updatesbkPanelInfo({ allyName, leaderBean, secondBean, thirdBean }: CastleRecord): void {
    this.skbUnionName = allyName;
    this.sbkLeaderBean = leaderBean;
    this.sbkSecondBean = secondBean;
    this.sbkThirdBean = thirdBean;
    this.sendNotif(620);
  }
}
