import { rowsOf, type Table } from '../../config/cm';
import { number, setting } from '../../config/setting';
import { captureProgress, flagProgress } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import type { Long } from '../../net/Long';
import type { Entity } from '../../scene/Entity';
import type { NpcObject } from '../../scene/GameObject';
import type { Npc } from '../../scene/Npc';
import { ARPGInstanceBase } from '../ARPGInstanceBase';
import { holderLine, type PointRecord, type PointRow, showWhile, takenHere } from '../points';

declare module '../../config/cm' {
  interface Cm {
    /** Points of the guild war and flags of the race; type 2 is the middle of the maze. */
    xiandao: Table<PointRow & { type?: number }>;
  }
}

/** The title that the master of the maze wears while the guilds fight for it. */
const masterTitle = setting(45304, number());
const MAZE = 2;

/** Who holds a point of the war. */
interface Holder extends PointRecord {
  unionName?: string;
  unionId?: Long;
  ownerId?: Long;
}

/** Shows at an NPC how far the point of the guild war reaches on which it stands, and whose it is. */
export function markWarPoint(npc: Npc): void {
  const point = rowsOf(cm.xiandao).find(({ npcid }) => npcid && Number(npcid) === npc.mapnpcid);
  if (!point) return;
  const { mizhenPointDic, mazeBattle } = gd.serverWar;
  const { text, color } = holderLine(point.type === MAZE ? mazeBattle : mizhenPointDic[npc.mapnpcid]);
  npc._entityInfo?.removeEclipse();
  npc._entityInfo?.addEclipse(2 * point.round, color, 0.8);
  npc.updateGsName(text, color);
}

/** The flag race of the guilds. */
export class ARPGXianDaoRaceMap extends ARPGInstanceBase {
  override init(): void {
    super.init();
    this.watchPoints();
  }

  override checkXianDaoProgress(): void {
    const taken = takenHere(rowsOf(cm.xiandao), npc => gd.xdRace.npcXdRaceInfo[npc]);
    showWhile(flagProgress, taken);
  }
}

/** The guild war between servers: its points are seen from afar, with the colour of who holds them. */
export class ARPGFuzhanMap extends ARPGInstanceBase {
  override init(): void {
    super.init();
    this.watchPoints();
    this.hear(gd.arpgInst, { mazeBattle: this.crownMaster });
  }

  override checkXianDaoProgress(): void {
    this.checkMizhenProgress();
  }
  checkMizhenProgress(): void {
    showWhile(
      captureProgress,
      takenHere(rowsOf(cm.xiandao), npc => gd.serverWar.mizhenPointDic[npc]),
    );
  }
  hideMizhenProgress(): void {
    showWhile(captureProgress, undefined);
  }

  override addNpc(object: NpcObject | null, gridX: number, gridY: number, cancross = false): Entity | undefined {
    const npc = super.addNpc(object, gridX, gridY, cancross) as Npc | undefined;
    if (npc) markWarPoint(npc);
    return npc;
  }

  /** The master of the maze wears a title. */
  private crownMaster(): void {
    const { ownerId } = (gd.serverWar.mazeBattle as Holder | undefined) ?? {};
    for (const player of Object.values(emIns.getAllPlayer()))
      player._entityInfo?.setTitle(ownerId?.equals(player.realUid) ? masterTitle() : player.playerObject.titleId, true);
  }

  override clearTime(): void {
    super.clearTime();
    this.hideMizhenProgress();
  }
}
