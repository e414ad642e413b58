import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    layeggs: LayEggsData;
  }
}

/** Platforms that hatch embryos, and the illustrations they give. */
export class LayEggsData extends DataBase {
  allEggs: Record<number, { queue: number[]; reward: { itemId: number; count: number }[]; completionTime: number }> = {};
  max = 6;
  openNum = 0;
  monsterId = 0;
}
