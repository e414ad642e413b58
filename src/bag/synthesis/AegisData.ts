import { DataBase } from '../../data/DataBase';
import type { Picked } from './materials';

declare module '../../data/gd' {
  interface Gd {
    aegis: AegisData;
  }
}

/** Carries the results of an equipment synthesis to its pages. */
export class AegisData extends DataBase {
  override readonly news = ['chance', 'support', 'picked', 'closed', 'result'] as const;
  declare readonly told: {
    chance: number;
    support: number | undefined;
    picked: { mode: number; picked: Picked[] };
  };

  setAegisResult(succeeded: boolean): void {
    this.tell('result', succeeded);
  }
  /** The picker tells what its choice does to the chance; without a number the page shows its own again. */
  showSupport(num?: number): void {
    this.tell('support', num);
  }
  pick(mode: number, picked: Picked[]): void {
    this.tell('picked', { mode, picked });
  }
  /** The page goes on. */
  closePicker(): void {
    this.showSupport();
    this.tell('closed');
  }
  /** How often the chosen recipe has succeeded. */
  setAegisSuccesstNum(count: number): void {
    this.tell('chance', count);
  }
}
