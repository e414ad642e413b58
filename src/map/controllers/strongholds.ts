import { rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import type { Subject } from '../../core/Subject';
import type { Long } from '../../net/Long';
import type { Entity } from '../../scene/Entity';
import type { NpcObject } from '../../scene/GameObject';
import { entities } from '../../scene/layers';
import type { Npc } from '../../scene/Npc';
import { ARPGInstanceBase } from '../ARPGInstanceBase';
import { holderLine, type PointRecord, type PointRow, showWhile, takenHere } from '../points';

declare module '../../config/cm' {
  interface Cm {
    /** Points of the guild war and flags of the race; type 2 is the middle of the maze. */
    xiandao: Table<PointRow & { type?: number }>;
  }
}

const RACE_PROGRESS = 211;
const WAR_PROGRESS = 218;
const BATTLE_CHANGED = 1127;
const MASTER_TITLE = 45304;
const MAZE = 2;

/** Who holds a point of the war. */
interface Holder extends PointRecord {
  unionName?: string;
  unionId?: Long;
  ownerId?: Long;
}

/** The flag race of the guilds. */
export class ARPGXianDaoRaceMap extends ARPGInstanceBase {
  override init(): void {
    super.init();
    this.watchPoints();
  }

  override checkXianDaoProgress(): void {
    const taken = takenHere(rowsOf(cm.xiandao), npc => gd.xdRace.npcXdRaceInfo[npc] as PointRecord | undefined);
    showWhile(RACE_PROGRESS, taken);
  }
}

/** The guild war between servers: its points are seen from afar, with the colour of who holds them. */
export class ARPGFuzhanMap extends ARPGInstanceBase {
  override init(): void {
    super.init();
    this.watchPoints();
  }

  override checkXianDaoProgress(): void {
    this.checkMizhenProgress();
  }
  checkMizhenProgress(): void {
    showWhile(
      WAR_PROGRESS,
      takenHere(rowsOf(cm.xiandao), npc => gd.serverWar.mizhenPointDic[npc] as PointRecord | undefined),
    );
  }
  hideMizhenProgress(): void {
    showWhile(WAR_PROGRESS, undefined);
  }

  override addNpc(object: NpcObject | null, gridX: number, gridY: number, cancross = false): Entity | undefined {
    const npc = super.addNpc(object, gridX, gridY, cancross) as Npc | undefined;
    const point = npc && rowsOf(cm.xiandao).find(row => row.npcid === npc.mapnpcid);
    if (!point) return npc;
    const { text, color } = this.holderOf(point);
    npc._entityInfo?.removeEclipse();
    npc._entityInfo?.addEclipse(2 * point.round, color, 0.8);
    npc.updateGsName(text, color);
    return npc;
  }

  private holderOf({ npcid = 0, type }: PointRow & { type?: number }): { text: string; color: number } {
    const { mizhenPointDic, mazeBattle } = gd.serverWar;
    return holderLine((type === MAZE ? mazeBattle : mizhenPointDic[npcid]) as Holder | undefined);
  }

  /** The master of the maze wears a title. */
  override update(id: number, data?: unknown, sender?: Subject): void {
    super.update(id, data, sender);
    if (id !== BATTLE_CHANGED) return;
    const { ownerId } = (gd.serverWar.mazeBattle as Holder | undefined) ?? {};
    const title = Math.trunc(Number(cm.global[MASTER_TITLE]?.value)) || 0;
    for (const player of Object.values(entities().getAllPlayer()))
      player._entityInfo?.setTitle(ownerId?.equals(player.realUid) ? title : player.playerObject.titleId, true);
  }

  override clearTime(): void {
    super.clearTime();
    this.hideMizhenProgress();
  }
}
