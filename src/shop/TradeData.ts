import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    trade: TradeData;
  }
}

/** The trade with another player. */
export class TradeData extends DataBase {
  tradeTargetUid?: Long;
}
