import { Subject } from '../core/Subject';

/** Base of the data stores: a store names its news, tells them, and windows hear them by their names. */
export class DataBase extends Subject {
  readonly news: Readonly<Record<string, number>> = {};

  protected tell(name: keyof this['news'], data?: unknown): void {
    this.sendNotif((this.news as Record<keyof this['news'], number>)[name], data);
  }
}
