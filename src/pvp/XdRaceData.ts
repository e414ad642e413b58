import { rowsOf } from '../config/cm';
import { numbers, setting } from '../config/setting';
import { cm, emIns } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import { holderLine, type PointRow } from '../map/points';
import type { In } from '../net/records';

declare module '../data/gd' {
  interface Gd {
    xdRace: XdRaceData;
  }
}

/** A flag: the guild that holds it, and the one that takes it until a time. */
export type RaceFlag = NonNullable<In<197004>[number]>;

/** The banner of a flag by its state: free, being taken, held. */
const banners = setting(1608, numbers());

/** The flag race of the guilds. */
export class XdRaceData extends DataBase {
  override readonly news = ['flags', 'ownScore', 'guildScores'] as const;

  /** The flags by their row and by their NPC. */
  XdRaceInfo: Record<number, RaceFlag> = {};
  npcXdRaceInfo: Record<number, RaceFlag> = {}; // by NPC
  personScore = 0;
  /** The steps of the personal score whose reward was taken. */
  hasReward: number[] = [];
  unionInfos: NonNullable<In<197001>['unionInfos'][number]>[] = [];

  setXdRaceInfo(flags: In<197004>): void {
    for (const flag of present(flags)) {
      this.XdRaceInfo[flag.cfgId] = flag;
      const npc = cm.xiandao[flag.cfgId]?.npcid;
      if (npc) this.npcXdRaceInfo[npc] = flag;
    }
    this.updateAllNpc();
    this.tell('flags');
  }
  setPersonScore({ personScore, hasReward }: In<197002>): void {
    this.personScore = personScore;
    this.hasReward = hasReward;
    this.tell('ownScore');
  }
  updateUnionScore({ unionInfos }: In<197001>): void {
    this.unionInfos = present(unionInfos);
    this.tell('guildScores');
  }

  isXdNpc = (npcId: number): PointRow | undefined => rowsOf(cm.xiandao).find(({ npcid }) => Number(npcid) === npcId);

  /** Shows on every flag in view whose it is. */
  updateAllNpc(): void {
    for (const npc of Object.values(emIns.getAllNpc())) {
      if (!this.isXdNpc(npc.mapnpcid)) continue;
      const flag = this.npcXdRaceInfo[npc.mapnpcid];
      const { text, color } = holderLine(flag);
      const banner = banners()[flag?.state ?? 0];
      npc.deleteZhanLing();
      if (banner) npc.updateZhanLing(banner);
      npc.updateGsName(text, color);
    }
  }
}
