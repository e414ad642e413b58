import { gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    insure: InsureData;
  }
}

/** Which items and slots are insured. */
export class InsureData extends DataBase {
  override readonly news = ['levels'] as const;

  insureEquip: Record<string, number> = {}; // item's unique id -> charges
  insureEquip2: Record<string, number> = {}; // the same for the other kinds of insurance
  insureSubType: Record<number, 1> = {}; // insured slots
  insureSubTypeAuto: Record<number, 1> = {}; // slots that are insured anew by themselves
  tips = true; // asks before it insures

  /** Charges of pieces (`kind` 1), or a piece that isn't insured any more (2). */
  updateInsureEquip(record: In<116002> | Long, kind: 1 | 2): void {
    if (kind === 2) {
      delete this.insureEquip[record.toString()];
      delete this.insureEquip2[record.toString()];
      return gd.bag.marksChanged();
    }
    const { isInsure, equipBean } = record as In<116002>;
    for (const { iId, count, insureType } of present(equipBean)) {
      const charges = insureType === 1 ? this.insureEquip : this.insureEquip2;
      if (count) charges[iId.toString()] = count;
      else delete charges[iId.toString()];
    }
    if (isInsure) gd.bag.marksChanged();
  }
  updateNewInsureEquip({ subtype, auto }: In<116006>): void {
    const slots = (list: readonly number[]) => Object.fromEntries(list.map(slot => [slot, 1 as const]));
    this.insureSubType = slots(subtype);
    this.insureSubTypeAuto = slots(auto);
    gd.angler.checkInsureHint();
    this.tell('levels');
  }

  isInsureEquip(lid: { toString(): string }): boolean {
    const id = lid.toString();
    return id in this.insureEquip || id in this.insureEquip2;
  }
}
