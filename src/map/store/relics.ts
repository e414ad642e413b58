import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { BossTiaoZhanRow } from '../../config/rows';
import { lists, named, numbers, setting } from '../../config/setting';
import { demonStamina } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { demonResult, forbiddenBossPrompt } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { ArpgInstanceData } from '../ArpgInstanceData';

declare module '../../config/cm' {
  interface Cm {
    /** By monster: the points that a challenge costs. */
    bossextra: Table<{ cost?: number }>;
  }
}
declare module '../../config/rows' {
  interface BossTiaoZhanRow {
    mapid?: Cell;
    /** Monsters, and the power that each asks for. */
    showid?: Cell;
    param?: Cell;
    /** Once this holds the floor below is done with. */
    openCondition?: Cell;
  }
}

const RELICS = 13;
const MORE_POINTS = 4104;
/** The floors of the demon world whose bosses are swept with one key, and when they are. */
const sweeps = setting(135630, lists('|', named('map#condition', numbers())));
const CHALLENGES = 549;
const RELICS_PAGE = 3;
const STAR_FIGHT = 10;

const seconds = (): number => DateUtil.serverNow() / 1000;
const add = (list: number[], entry: number): void => {
  if (!list.includes(entry)) list.push(entry);
};

/** Bosses of the demon-world relics: which live, which the player can take on, and the points for it. */
export const relics = {
  /** The floors by their maps. */
  initMojieBossTZCfgDic(this: ArpgInstanceData): Record<number, BossTiaoZhanRow> {
    const floors = () => rowsOf(cm.bossTiaoZhan).filter(row => row.type1 === RELICS);
    return (this.mojieBossTZCfgDic ??= Object.fromEntries(floors().map(row => [row.mapid, row])));
  },

  /** Whether the floor two above is open: this one isn't worth a visit any more. */
  isFloorOutgrown(this: ArpgInstanceData, mapId: number): boolean {
    const next = this.initMojieBossTZCfgDic()[mapId + 2];
    return next !== undefined && Logic.checkCondition(next.openCondition);
  },
  /** The player has the points for a fight with a boss. */
  hasPointsFor(this: ArpgInstanceData, monsterId: number): boolean {
    return (cm.bossextra[monsterId]?.cost ?? 0) <= this.devildomPoint;
  },

  /** The power with which a boss is to be fought. */
  getDevildomBossValue(this: ArpgInstanceData, mapId: number, monsterId: number): number {
    const row = this.initMojieBossTZCfgDic()[mapId];
    return splitNum(row?.param)[splitNum(row?.showid).indexOf(monsterId)] ?? 0;
  },

  updateDevildomRelics(this: ArpgInstanceData, maps: In<71078>): void {
    const alive = this.devildomRelicsBossAlive;
    const killed = this.devildomRelicsBossKilled;
    const swept = this.devildomRelicsBossSweepMap;
    const open = this.devildomRelicsBossKeepAliveInMap;
    for (const list of [alive, killed, swept, open]) list.length = 0;
    this.devildomRelicsMapBoss = {};
    this.devildomRelicsData = Object.fromEntries(present(maps).map(map => [map.mapId, present(map.monsterList)]));
    for (const { mapId, monsterList } of present(maps))
      for (const { monsterId, isDie, reliveTime, sweepCount, addTime } of present(monsterList)) {
        if (isDie) add(killed, monsterId);
        if (sweepCount > 0) add(swept, mapId);
        if (sweepCount > 0 || addTime > 0 || !reliveTime.isZero()) continue;
        add(alive, monsterId);
        if (!isDie && gd.player.tuiJianMJValue < this.getDevildomBossValue(mapId, monsterId)) continue;
        add(open, mapId);
        add((this.devildomRelicsMapBoss[mapId] ??= []), monsterId);
      }
    gd.angler.checkMojieHint();
    this.tell('relicFloors');
  },

  updateDevildomPoint(this: ArpgInstanceData, { point, nextTime }: In<73060>): void {
    this.devildomPoint = point;
    this.checkDevildomPointFull(nextTime);
    this.tell('relicPoints');
  },
  /** When all points will be back; the next one comes at a time that the zone tells, 0 when none is missing. */
  checkDevildomPointFull(this: ArpgInstanceData, nextTime: number): void {
    const [most = 0, each = 0] = demonStamina();
    const all = most + (gd.player.attribute[MORE_POINTS] ?? 0);
    this.devildomPointFullTime = nextTime === 0 ? seconds() : nextTime + each * (all - this.devildomPoint - 1);
  },

  /** A boss lives again: the player is reminded when it can pay for the fight. */
  updateDevildomRelicsBossRelive(this: ArpgInstanceData, record: In<71077>): void {
    const { mapId, monsterId } = record;
    add(this.devildomRelicsBossKeepAliveInMap, mapId);
    add((this.devildomRelicsMapBoss[mapId] ??= []), monsterId);
    gd.angler.checkMojieHint();
    this.tell('relicBoss');
    if (gd.map.config?.convene !== 1 || !gd.boss.isbossRemin) return;
    if (this.hasPointsFor(monsterId) && !this.isFloorOutgrown(mapId)) forbiddenBossPrompt.open(record, gd.boss.Play_Arpg);
  },
  /** Whether the return of a boss is worth a reminder. */
  checkMonsterRemind({ monsterId, mapId }: In<73034>): boolean {
    if (gd.boss.getIsXingdslMap(monsterId, mapId)?.groupId !== STAR_FIGHT) return true;
    const left = gd.boss.getXdCountBean(STAR_FIGHT);
    return left?.count !== 0 && Logic.checkCondition(cm.map[mapId]?.condition);
  },

  showSweepDevildomRelicsReward(rewards: In<71080>): void {
    if (present(rewards).length) demonResult.open(rewards);
  },

  checkDevildomRelicsHint(this: ArpgInstanceData): boolean {
    if (!Logic.checkOpenLevel(CHALLENGES, RELICS_PAGE)) return false;
    const toFight = this.devildomRelicsBossKeepAliveInMap.some(
      map => !this.isFloorOutgrown(map) && this.devildomRelicsMapBoss[map]?.some(boss => this.hasPointsFor(boss)),
    );
    return toFight || this.devildomRelicsBossSweepMap.length > 0;
  },
  setDevildomRelicsSelectdBossId(this: ArpgInstanceData, id: number): void {
    this.devildomRelicsSelectdBossId = id;
  },

  /** The floors that can be swept with one key, and the condition for each. */
  getMojieMapSweep(this: ArpgInstanceData): void {
    for (const [map = 0, condition = 0] of sweeps()) this.mojieMapSwaapDic[map] = condition;
  },
};
