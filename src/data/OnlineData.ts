import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    online: OnlineData;
  }
}

/** Time spent online. */
export class OnlineData extends DataBase {}
