import { type Cell, rowsOf } from '../../config/cm';
import { heroCatalogue, heroStorage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    tuluData: TuLuData;
  }
}

declare module '../../tips/rows' {
  interface Bonus {
    /** Of reaching the level. */
    cost?: Cell;
  }
}

export type HeroEntry = In<234004>;
type Slots = In<234010>['tuLuEquipList'];
const SOULS = 1;
const SLOTS = [1, 2, 3];

/** The hero catalogue: which heroes were called and how far they have risen, with the pieces of each. */
export class TuLuData extends DataBase {
  override readonly news = ['all', 'entry', 'equipment', 'slot'] as const;
  declare readonly told: {
    entry: HeroEntry;
  };

  tuluData: Record<number, HeroEntry> = {}; // by hero
  tuluEquipData: Record<number, { type: number; level: number }[]> = {}; // by hero; type: slot
  tuluSuitInfo: Record<number, number> = {}; // hero -> size of the set, as the zone counts it

  setTuluData(list: In<234002>): void {
    if (!list) return;
    for (const entry of present(list)) this.tuluData[entry.tid] = entry;
    this.tell('all');
  }
  /** A hero that was just called from among the cards is shown at once. */
  updateTuluData(entry: In<234004>): void {
    if (!entry) return;
    this.tuluData[entry.tid] = entry;
    if (entry.level === 0 && heroStorage.window) {
      if (heroCatalogue.window) heroCatalogue.close();
      heroCatalogue.open(cm.tulu[entry.tid], SOULS);
    }
    this.tell('entry', entry);
  }
  setTuLuEquipInfo(list: In<234009>): void {
    if (!list) return;
    for (const { tid, tuLuEquipBean } of present(list)) this.keepSlots(tid, tuLuEquipBean);
    this.tell('equipment');
  }
  updateTuLuEquipInfo(record: In<234010>): void {
    if (!record) return;
    this.keepSlots(record.tid, record.tuLuEquipList);
    gd.angler.immediatelyCheck('checkTuluEquipHint');
    this.tell('slot');
  }
  updateTuLuSuitInfo({ tid, size }: In<234012>): void {
    this.tuluSuitInfo[tid] = size;
  }
  private keepSlots(tid: number, slots: Slots): void {
    this.tuluEquipData[tid] = present(slots);
  }

  /** Whether a hero can be called, or raised. */
  checkTuLuLevelHint(id: number): boolean {
    const entry = this.tuluData[id];
    const next = cm.tuluLv[id]?.[entry ? entry.level + 1 : 0];
    return !!next && Logic.checkCostItems(next.cost);
  }
  checkTuLuLevelHintByType(type: number): boolean {
    return rowsOf(cm.tulu).some(row => row.type === type && this.checkTuLuLevelHint(row.id));
  }

  /** The level of a piece of the catalogue; 0 while it is missing. */
  getTuLuEquipLevel(id: number, slot: number): number {
    return this.tuluEquipData[id]?.find(one => one.type === slot)?.level ?? 0;
  }
  checkTuLuEquipHint(id: number): boolean {
    return SLOTS.some(slot => {
      const next = cm.tuluEquip[id]?.[slot]?.[this.getTuLuEquipLevel(id, slot) + 1];
      return !!next && Logic.checkCostItems(next.cost);
    });
  }
  checkTuLuEquipHintByType(type: number): boolean {
    return rowsOf(cm.tulu).some(row => row.type === type && this.checkTuLuEquipHint(row.id));
  }
}
