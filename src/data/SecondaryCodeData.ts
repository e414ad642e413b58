import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    secondaryCode: SecondaryCodeData;
  }
}

/** The second password. */
export class SecondaryCodeData extends DataBase {
  isSet = 0;
  state = 0;
  isReset = 0;
  /** Server seconds at which a reset that was asked for takes effect. */
  resetTime = 0;
  isCheck: unknown = 0;
}
