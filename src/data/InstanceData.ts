import { present } from '../core/present';
import { PlayModel } from '../net/modules/PlayModel';
import type { In } from '../net/records';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    inst: InstanceData;
  }
}

/** Entering maps and instances, and how often items were used there. */
export class InstanceData extends DataBase {
  override readonly news = ['sbkScore'] as const;

  itemUseMark: Record<number, number> = {}; // item -> uses
  sbkScore?: In<40007>;
  isShield = false;

  /** Asks to enter an instance map. */
  sendReqEnterArpgMapMessaged(mapId: number): void {
    PlayModel.ins().send3(mapId);
  }

  /** How often items were used that count in an instance. */
  markUses(list: In<10012> | In<73013>): void {
    for (const { globalId, useNum } of present(list)) this.itemUseMark[globalId] = useNum;
  }
}
