import { gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    shenxuan: ShenXuanData;
  }
}

/** Points and beast souls of the divine selection. */
export class ShenXuanData extends DataBase {
  override readonly news = ['souls'] as const;

  /** The level that the points have reached. */
  jfLevel = 0;
  jfPower = 0; // fight power of the points
  private readonly souls: Record<number, { group: number; level: number }> = {}; // by group

  setShenxuanJfInfo({ level, fightPower }: In<169007>): void {
    this.jfLevel = level;
    this.jfPower = fightPower;
  }
  updateShenxuanJfInfo(record: In<169009>): void {
    this.setShenxuanJfInfo(record);
  }

  setShenxuanZfInfo(list: In<169011>): void {
    for (const soul of present(list)) this.souls[soul.group] = soul;
    gd.angler.checkshenxuanhzHint();
    this.tell('souls');
  }
  /** A soul that was never raised has the level 0. */
  getShenxuanZfInfo(group: number): { level: number } {
    return this.souls[group] ?? { level: 0 };
  }
}
