import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    compoundData: CompoundData;
  }
}

/** Bonus rates of the compound recipes. */
export class CompoundData extends DataBase {
  override readonly news = ['rates'] as const;

  compoundAddRateData?: In<31009>[]; // chances that failures have added, by recipe

  setCompoundAddRateData(list: In<31010>): void {
    this.compoundAddRateData = present(list);
    this.tell('rates', list);
  }
  updateCompoundAddRateData(bonus: In<31009>): void {
    const others = (this.compoundAddRateData ?? []).filter(({ configId }) => configId !== bonus.configId);
    this.compoundAddRateData = [...others, bonus];
    this.tell('rates', bonus);
  }

  getAddRateById(recipe: number): In<31009> | undefined {
    return this.compoundAddRateData?.find(({ configId }) => configId === recipe);
  }
}
