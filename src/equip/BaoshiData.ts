import { Item } from '../config/item';
import { cm } from '../core/live';
import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    baoshi: BaoshiData;
  }
}

/** A gem in a groove: `equipIndex` is the slot, `index` the groove. */
export interface Gem {
  equipIndex: number;
  index: number;
  jewelryId: number;
}

/** Gems in the grooves of the worn equipment. */
export class BaoshiData extends DataBase {
  wearedData: Record<number, Gem[]> = {}; // slot -> gems in the order they came
  wearedObj: Record<number, Record<number, Gem>> = {}; // slot -> groove -> gem
  openIngData: Record<number, number[]> = {}; // slot -> open grooves
  subTypes: number[] = [];
  subType2Type: Record<number, number> = {};

  /** The items in the grooves of a slot. */
  getWearIdArr(slot: number): number[] {
    return (this.wearedData[slot] ?? []).map(gem => gem.jewelryId);
  }

  /** The sum of the levels of all gems of a kind. */
  getAllLv(kind = 1): number {
    const slots = this.subTypes.filter(slot => this.subType2Type[slot] === kind);
    return slots.flatMap(slot => this.getWearIdArr(slot)).reduce((sum, id) => sum + (cm.item[id]?.[Item.step] ?? 0), 0);
  }
}
