import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    tianf: TianFData;
  }
}

/** The talent tree: the level of each node. */
export class TianFData extends DataBase {
  tianFInfo: Record<number, Record<number, Record<number, number>>> = {}; // page -> panel -> node -> level
  validCls = 1;
  tianfuDian: Record<number, number> = {};
  useItemId = 0;

  /** The level of a node, 0 while it isn't learned. */
  getTianFLevel(page: number, panel: number, node: number): number {
    return this.tianFInfo[page]?.[panel]?.[node] ?? 0;
  }
}
