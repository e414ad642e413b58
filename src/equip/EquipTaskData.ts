import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    equiptask: EquipTaskData;
  }
}

/** Tasks that open the divine-selection equipment. */
export class EquipTaskData extends DataBase {
  taskdic: Record<number, { state: number; goalDataList: { goalId: number; curCount: number }[] }> = {};
  nowTaskId = 0;
}
