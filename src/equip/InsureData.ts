import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    insure: InsureData;
  }
}

/** Which items and slots are insured. */
export class InsureData extends DataBase {
  insureEquip: Record<string, number> = {}; // item's unique id -> charges
  insureEquip2: Record<string, number> = {};
  insureSubType: Record<number, 1> = {};
  insureSubTypeAuto: Record<number, 1> = {};
  tips = true;

  isInsureEquip(lid: { toString(): string }): boolean {
    const id = lid.toString();
    return id in this.insureEquip || id in this.insureEquip2;
  }
}
