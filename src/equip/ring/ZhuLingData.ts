import { gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    zhuling: ZhuLingData;
  }
}

/** The infusion level of each ring slot. */
export class ZhuLingData extends DataBase {
  override readonly news = ['rings'] as const;

  ringLevelInfo: Record<number, number> = {}; // slot -> level

  setInfo(list: In<13045>): void {
    for (const { type, level } of present(list)) this.ringLevelInfo[type] = level;
    this.changed();
  }
  changInfo({ index, level }: In<13046>): void {
    this.ringLevelInfo[index] = level;
    this.changed();
  }
  private changed(): void {
    gd.angler.checkZlHint();
    this.tell('rings');
  }
}
