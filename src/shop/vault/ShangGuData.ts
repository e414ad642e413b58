import { gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    shanggu: ShangGuData;
  }
}

export type HoardEntry = NonNullable<NonNullable<In<316001>['beans']>[number]>;

/** The ancient secret store. */
export class ShangGuData extends DataBase {
  override readonly news = ['shangGuWaBaoNum', 'offers'] as const;

  /** Nobody has looked at it since the game started. */
  firstOpen = true;
  listData: HoardEntry[] = []; // on offer
  /** When the zone rolls new offers, in seconds. */
  refTime?: number;
  shangGuWaBaoNum?: number; // digs today

  updateInfo({ nextTime, beans }: In<316001>): void {
    this.refTime = nextTime;
    this.listData = present(beans);
    gd.angler.checkShangGuHint();
    this.tell('offers');
  }
}
