import { Subject } from '../core/Subject';

/** Base of the data stores: a store names its news, tells them, and windows hear them by their names. */
export class DataBase extends Subject {
  readonly news: readonly string[] = [];
  /** What comes with a piece of news, where somebody reads it. */
  declare readonly told: object;

  protected tell<News extends string, Told, Name extends News>(
    this: DataBase & { readonly news: readonly News[]; readonly told: Told },
    name: Name,
    ...[data]: Name extends keyof Told ? [data: Told[Name]] : [data?: unknown]
  ): void {
    this.sendNotif(name, data);
  }
}
