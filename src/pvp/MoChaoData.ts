import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    mochao: MoChaoData;
  }
}

/** The war for the nests. */
export class MoChaoData extends DataBase {
  moChaoInfo: Record<number, object> = {};
  myMoChaoInfo?: { occupyCount?: number; lootCount?: number };
  moChaoJifen = 0;
  moChaoTotalJifen = 0;
  moChaoRewardInfo: Record<number, { jiFenId: number; status: number }> = {};
  moChaoRecored: Record<number, object[]> = {};
  moChaoUnionRank: object = {};
  /** Scale in percent and offset of the nest animation by nest type. */
  readonly effParams: Record<number, readonly [number, number, number]> = {
    1: [75, -135, -125],
    2: [80, -146, -130],
    3: [75, -136, -120],
    4: [90, -173, -180],
    5: [90, -160, -205],
    6: [95, -162, -205],
    7: [95, -190, -193],
    8: [90, -175, -145],
  };
}
