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
}
