import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';

declare module '../../data/gd' {
  interface Gd {
    antique: AntiqueData;
  }
}

/** The antiques worn, by antique slot. */
export class AntiqueData extends DataBase {
  override readonly news = ['worn'] as const;

  equipInfo: Record<number, number> = {}; // place -> item

  setInfo(worn: readonly ({ key: number; value: number } | null)[] | null | undefined): void {
    if (!worn) return;
    this.equipInfo = Object.fromEntries(present(worn).map(({ key, value }) => [key, value]));
    this.tell('worn');
  }
}
