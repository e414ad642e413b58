import type { In } from '../net/records';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    dropData: DropData;
  }
}

/** The log of what bosses dropped. */
export class DropData extends DataBase {
  override readonly news = ['records'] as const;

  dropRecords: In<114002> = [];

  updateMsg(list: In<114002>): void {
    this.dropRecords = list;
    this.tell('records');
  }
}
