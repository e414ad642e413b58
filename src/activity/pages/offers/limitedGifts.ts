import type { Cell, Table } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { payFor } from '../purchase';

declare module '../../../config/cm' {
  interface Cm {
    /** What the server may offer a player, by activity. */
    limitgift: Table<Table<LimitgiftRow>>;
  }
}
export interface LimitgiftRow {
  id: number;
  /** Yuan; gifts without are bought with the money of the game. */
  rmb?: number;
  recharge?: number;
  /** Item and count that it costs. */
  buy?: Cell;
  /** How often it can be bought in all; none: without end. */
  limit?: number;
  reward: Cell;
  description?: string;
  /** Effects of the window, joined by "/". */
  effects?: Cell;
  /** Scale and place of the effect. */
  modelshow?: Cell;
  param?: Cell;
  /** An item that comes with it in the first seconds. */
  extraitem?: Cell;
  extraday?: number;
}

/** What the server offers the player of an activity now. */
export function limitedGift({ id }: ActivityRow) {
  const state = gd.activity.limitGiftInfo[id];
  const gift = state && cm.limitgift[id]?.[state.cfgId ?? 0];
  return gift && { state, gift };
}

/** Pays with money, or with the money of the game. */
export function buyLimited({ id, rmb, recharge }: LimitgiftRow, activity: ActivityRow): void {
  if (rmb) payFor(recharge ?? 0);
  else ActivityModel.ins().send192(id, activity.id);
}
