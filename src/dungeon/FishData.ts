import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    fish: FishData;
  }
}

/** The fish pond. */
export class FishData extends DataBase {
  fishpondID = 1;
  fishes: { cfgId: number; count: number }[] = [];
  lastTime = 0;
  dayGetNum = 0;
  catches: { name: string; count: number; size: number }[] = [];
  goalsData: Record<number, { goalId: number; curCount: number }> = {};
  timerId = 0;
}
