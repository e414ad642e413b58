import type { Cell } from '../../config/cm';
import { cm } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { covered } from '../../ui/hints/steps';

declare module '../../data/gd' {
  interface Gd {
    pintu: PinTuData;
  }
}

declare module '../../util/conditions/growth' {
  /** A piece at a level, with the cost of reaching it. */
  interface PintuRow {
    attribute?: Cell;
    percentage?: Cell;
    cost?: Cell;
  }
}

/** The flying-sword puzzle. */
export class PinTuData extends DataBase {
  override readonly news = ['pieces'] as const;

  pintuData: Record<number, Record<number, number>> = {}; // group -> piece -> level

  setInfo(pieces: In<329003>): void {
    if (!pieces) return;
    this.pintuData = {};
    for (const piece of present(pieces)) this.keep(piece);
    this.tell('pieces');
  }
  changeInfo(piece: In<329002>): void {
    this.keep(piece);
    this.tell('pieces');
  }
  private keep({ group, type, lv }: In<329002>): void {
    (this.pintuData[group] ??= {})[type] = lv;
  }

  /** The level of a piece, 0 while it isn't active. */
  getPinTuLv(group: number, piece: number): number {
    return this.pintuData[group]?.[piece] ?? 0;
  }
  /** Whether a piece can be activated or raised. */
  getPinTuHint(group: number, piece: number): boolean {
    return covered(cm.pintu[group]?.[piece]?.[this.getPinTuLv(group, piece) + 1]?.cost);
  }
  getPinTuHintByGroup(group: number): boolean {
    return Object.keys(cm.pintu[group] ?? {}).some(piece => this.getPinTuHint(group, Number(piece)));
  }
}
