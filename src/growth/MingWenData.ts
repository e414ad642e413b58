import { splitNum, splitText } from '../config/split';
import { cm } from '../core/live';
import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    mingwen: MingWenData;
  }
}

/** A hole of a slot. Here `isLock` means locked, on the wire it means open. */
export interface MingWenHole {
  itemId: number;
  index: number;
  equipIndex: number;
  isLock: boolean;
  time: number;
  awake: number;
}

/** Inscriptions in the holes of the worn equipment. */
export class MingWenData extends DataBase {
  epigraphData: Record<number, Record<number, MingWenHole>> = {}; // slot -> hole -> what is in it
  recycleListArr: Record<string, object> = {};
  skillArr: number[] = [];
  ChaiJieBuyGailv = false;
  ChaiJieBuyGailvSelectNum = 0;
  ChaiJieBuyGailvLock = 0;
  ChaiJieSelectItem: object[] = [];

  /**
   * How many inscriptions of a family take effect when this one is beyond them, else 0. Higher levels come first, then earlier
   * ones; without a time every other one counts.
   */
  checkActiveEffect1(itemId: number, hole = 0, time = 0, slot = 0): number {
    const own = cm.mingwen[itemId];
    const limits = splitText(cm.global[36705]?.value, '|').map(entry => splitNum(entry));
    const limit = limits.find(([group]) => group === own?.group)?.[1] ?? Number(cm.global[36701]?.value);
    if (time && !slot) return limit;
    let higher = 0;
    let earlier = 0;
    for (const one of splitNum(cm.global[36702]?.value)) {
      for (const other of Object.values(this.epigraphData[one] ?? {})) {
        const row = cm.mingwen[other.itemId];
        if (!row || row.group !== own?.group || (slot === one && other.index === hole)) continue;
        if (!time || row.level > (own?.level ?? 0)) higher++;
        else if (row.level === own?.level && other.time < time) earlier++;
      }
    }
    return higher >= limit || earlier >= limit ? limit : 0;
  }
}
