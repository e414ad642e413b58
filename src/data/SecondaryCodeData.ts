import type { Long } from '../net/Long';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    secondaryCode: SecondaryCodeData;
  }
}

/** The second password. */
export class SecondaryCodeData extends DataBase {
  override readonly news = ['state', 'checked'] as const;

  /** 1 when one is set, and when it is in force. */
  isSet = 0;
  state = 0; // 1 while it locks the bag
  isReset = 0; // 1 once the player wants to forget the password
  /** Server seconds at which a reset that was asked for takes effect. */
  resetTime = 0;
  isCheck: unknown; // what came of the last try

  updateSecondaryCode(record: { isSet: number; state: number; isReset: number; resetTime: Long }): void {
    this.isSet = record.isSet;
    this.state = record.state;
    this.isReset = record.isReset;
    this.resetTime = Math.floor(record.resetTime.toNumber() / 1000);
    this.tell('state');
  }

  checkSecondaryCode(result: unknown): void {
    this.isCheck = result;
    this.tell('checked', result);
  }
}
