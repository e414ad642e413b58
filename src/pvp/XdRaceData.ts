import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    xdRace: XdRaceData;
  }
}

/** A flag and the guild that holds it. */
export interface RaceFlag {
  cfgId: number;
  unionName: string;
  unionId: Long;
  state: number;
}

/** The flag race of the guilds. */
export class XdRaceData extends DataBase {
  XdRaceInfo: Record<number, RaceFlag> = {};
  npcXdRaceInfo: Record<number, RaceFlag> = {};
  personScore = 0;
  hasReward: number[] = [];
  unionInfos: object[] = [];
}
