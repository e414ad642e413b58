import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    asuram: AsuramData;
  }
}

/** The asura guild. */
export class AsuramData extends DataBase {
  override readonly news = ['applications'] as const;

  asuramApplyList: object[] = []; // who asks to join the alliance
}
