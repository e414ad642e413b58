import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    feijian: FeiJianData;
  }
}
declare module '../../config/rows' {
  interface FeijianRow {
    level?: number;
  }
}

/** The flying sword and its genre. */
export class FeiJianData extends DataBase {
  override readonly news = ['sword'] as const;

  liupaiLevel = 1; // level of the flying sword, row of `feijian`
  /** 0 while no genre is chosen. */
  liupaiId = 1;
  beans: { goalId: number; curCount: number; state: number }[] = []; // tasks of the genre

  updateFjlpData(record: In<339002>): void {
    if (!record) return;
    const { feiJianId, feiJianGenreId, beans } = record;
    // Behind the last level the zone names one that has no row.
    const row = cm.feijian[feiJianId] ?? cm.feijian[feiJianId - 1];
    this.liupaiLevel = row?.level ?? feiJianId;
    this.liupaiId = feiJianGenreId;
    this.beans = present(beans);
    gd.angler.checkFjlpFeiJianHint();
    gd.angler.checkFjlpLiuPaiHint();
    gd.angler.checkFjlpTaskHint();
    this.tell('sword');
  }
}
