import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    dropData: DropData;
  }
}

/** The log of what bosses dropped. */
export class DropData extends DataBase {
  dropRecords: object[] = [];
}
