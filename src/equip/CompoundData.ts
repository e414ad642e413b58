import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    compoundData: CompoundData;
  }
}

/** Bonus rates of the compound recipes. */
export class CompoundData extends DataBase {
  compoundAddRateData?: { configId: number; addRate: number; failCount: number }[];
  curCfg_1?: object; // the recipe row a compound window last asked to make
}
