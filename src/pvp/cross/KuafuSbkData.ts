import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    kuafusbk: KuafuSbkData;
  }
}

type Lord = In<84012>['leaderBean'];

/** The cross-server castle siege. */
export class KuafuSbkData extends DataBase {
  override readonly news = ['map', 'ranks', 'page'] as const;

  skbUnionName = ''; // alliance that holds the castle
  mapPanelInfo?: In<84010>; // places to fight for
  scoreRankInfo?: In<84011>;
  sbkLeaderBean?: Lord;
  sbkSecondBean?: Lord;
  sbkThirdBean?: Lord;

  updateMapPanelInfo(record: In<84010>): void {
    this.mapPanelInfo = record;
    this.tell('map');
  }
  updateScoreRankInfo(record: In<84011>): void {
    this.scoreRankInfo = record;
    this.tell('ranks');
  }
  updatesbkPanelInfo({ allyName, leaderBean, secondBean, thirdBean }: In<84012>): void {
    this.skbUnionName = allyName;
    this.sbkLeaderBean = leaderBean;
    this.sbkSecondBean = secondBean;
    this.sbkThirdBean = thirdBean;
    this.tell('page');
  }
}
