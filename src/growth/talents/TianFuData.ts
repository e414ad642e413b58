import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    tianfuData: TianFuData;
  }
}

/** Talents of the chosen page. */
export class TianFuData extends DataBase {
  override readonly news = ['talents', 'points', 'upgraded'] as const;

  /** The chosen page; 0 for none. */
  tfCls = 0;
  tfLvArr: Record<number, number> = {}; // node -> level
  /** Free points. */
  tfCount = 0;

  updateTianFuData({ geniusCount, cls, beanList }: In<124003>): void {
    this.tfCount = geniusCount;
    this.tfCls = cls;
    if (!cls) this.tfLvArr = {};
    else for (const { group, level } of present(beanList)) this.tfLvArr[group] = level;
    this.tell('talents');
  }
  upgradeTianFu(record: In<124002>): void {
    const { geniusCount, cls, geniusBean } = record;
    this.tfCount = geniusCount;
    this.tfCls ||= cls;
    if (geniusBean) this.tfLvArr[geniusBean.group] = geniusBean.level;
    this.tell('upgraded', record);
  }
  updateTFDian({ geniusCount }: In<124005>): void {
    this.tfCount = geniusCount;
    this.tell('points');
  }
}
