import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    kuafusbk: KuafuSbkData;
  }
}

/** The cross-server castle siege. */
export class KuafuSbkData extends DataBase {
  skbUnionName = '';
  mapPanelInfo?: object;
  scoreRankInfo?: object;
  sbkLeaderBean?: object;
  sbkSecondBean?: object;
  sbkThirdBean?: object;
}
