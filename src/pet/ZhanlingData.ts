import type { Cell } from '../config/cm';
import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    zhanling: ZhanlingData;
  }
}

/** Makes a piece of war-spirit equipment: the cost is its base piece and a material. */
export interface SpiritRecipe {
  cost?: Cell;
  product?: number;
}

/** War spirits: levels, forms and their stages. */
export class ZhanlingData extends DataBase {
  zlLevel = 0;
  zlLevel2 = 0;
  huanhuaDic: Record<number, number> = {}; // form -> level; a key means active
  zlHuanhuaType?: number;
  huanhuaZLDic: Record<number, number> = {};
  newHuanhuaZLDic: Record<number, number> = {};
  xiuLuoHuanHua: Record<number, number> = {};
  xiuLuoHuanhuaType?: number;
  upgrade: Record<number, SpiritRecipe> = {};
  upgrade1: Record<number, SpiritRecipe> = {};
  zlUpTip = true;
}
