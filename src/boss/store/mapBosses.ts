import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { MapPlayRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { BossData, Mapplayinfo } from '../BossData';

export interface GoalsGroupRow {
  id: number;
  map: number;
  goals: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    /** Goals that belong to a map. */
    goalsgroup: Table<GoalsGroupRow>;
  }
}
declare module '../../config/rows' {
  interface MonsterRow {
    hp?: number;
  }
  interface DuplicateRow {
    tips?: string;
  }
}

const ARPG = 2;
const WORLD = 39;
const LOCAL = 35;
const HOLY_SWORD = 49;
const TEMPLE = 10;
const KILL_INSTANCES = 73;
/** Classes of the maps where many servers meet. */
const CROSS_MAPS = [57, 58, 65, 61, 66, 71, 114];
const REMIND = 1;
const ALIVE = 0;
const DEAD = 1;

const stateOf = (hp: number): number => (hp > 0 ? ALIVE : DEAD);
// biome-ignore format: a list, in lines that belong together
const nothing = (mapcfg: MapPlayRow): Mapplayinfo => ({
  mapcfg, num: 0, reliveTime: 0, reliveFixTime: 0, surplusNum: 0, totalCount: 0, forgeryId: 0,
  ownerDropCount: 0, totalOwnerDropCount: 0, ownerDropNextAddTime: 0, leftOwnerDropBuyCount: 0, leftEnterBuyCount: 0,
  helperDropCount: 0, totalHelperDropCount: 0, helperDropNextAddTime: 0, addCount: 0, isActive: 0,
  hp: 0, hpTotal: 0, dieState: ALIVE, ownerName: '', oldOwnerName: '', isCan: 0, state: 0,
});

/** Bosses that live on maps of their own, by the type of the map: when they return, and how often they still pay. */
export const mapBosses = {
  updateARPGBoss({ mapType, stateList }: In<73010>): void {
    const taken = present(stateList).filter(({ mapId }) => cm.mapPlay[mapId]);
    const bosses = taken.map((entry): Mapplayinfo => {
      const { mapId, enterCount, totalHp, lastOwnerName, selectState, isDoubleChallenge, nextAddTime, ...rest } = entry;
      const mapcfg = cm.mapPlay[mapId]!;
      const relives = entry.reliveTime.toNumber() / 1000;
      const hp = entry.hp.toNumber();
      this.countDown(this.arpgBossTimeDic, mapId, relives);
      this.countDown(this.arpgMapTimeDic, mapType, nextAddTime);
      this.arpgBossSetDic[mapId] = selectState;
      this.bossDoubleDic[mapId] = isDoubleChallenge;
      return {
        ...rest,
        mapcfg,
        hp,
        hpTotal: totalHp.toNumber(),
        dieState: stateOf(hp),
        surplusNum: enterCount,
        state: selectState,
        reliveTime: this.arpgBossTimeDic[mapId] ?? 0,
        reliveFixTime: entry.reliveFixTime.toNumber(),
        oldOwnerName: lastOwnerName,
        isCan: Number(Logic.checkCondition(mapcfg.condition)),
      };
    });
    if (taken[0]) {
      const counts = { curNum: taken[0].enterCount, maxNum: taken[0].totalCount };
      this.arpgMapInfo[mapType] = counts;
      if (mapType === WORLD) this.arpgMapInfo[LOCAL] = counts;
    }
    this.keepBosses(mapType, bosses);
    gd.angler.checkbossshendianHint();
    this.tell('bosses', mapType);
  },

  /** Maps with several bosses: the rewards are counted by map, the revival by monster. */
  updateMapPlayBoss({ mapType, bossList }: In<73056>): void {
    const taken = present(bossList).filter(({ mapId }) => cm.mapPlay[mapId]);
    const bosses = taken.map(({ mapId, bossStateList, ...counts }): Mapplayinfo => {
      for (const { monsterId, reliveTime } of present(bossStateList)) this.mapPlayBossTimeDic[monsterId] = reliveTime;
      return { ...nothing(cm.mapPlay[mapId]!), ...counts };
    });
    this.keepBosses(mapType, bosses);
    gd.angler.checkWuXing();
    gd.angler.immediatelyCheck('checkShenJianBoss');
    this.tell('bosses', mapType);
  },

  keepBosses(mapType: number, bosses: Mapplayinfo[]): void {
    this.arpgBossListDic[mapType] = bosses.sort((one, other) => one.mapcfg.id - other.mapcfg.id);
    for (const boss of bosses) this.arpgBossInfoDic[boss.mapcfg.id] = boss;
  },

  /** Whoever reads an entry gets the seconds that are left by then until a time of the server; for a time of 0 there is none. */
  countDown(left: Record<number, number>, id: number, end: number): void {
    delete left[id];
    if (end <= 0) return;
    const get = (): number => Math.max(0, DateUtil.leftServerTime(end));
    Object.defineProperty(left, id, { get, enumerable: true, configurable: true });
  },

  updateBossHp({ mapId, hp, totalHp }: In<73025>): void {
    const boss = this.arpgBossInfoDic[mapId];
    if (boss) Object.assign(boss, { hp: hp.toNumber(), hpTotal: totalHp.toNumber(), dieState: stateOf(hp.toNumber()) });
    this.tell('life', mapId);
  },
  /** A boss has fallen or is back. When it returns and whose it was stands in the list only: who shows that asks for it. */
  setDead(mapId: number, isDead: boolean): void {
    const boss = this.arpgBossInfoDic[mapId];
    if (!boss) return;
    boss.dieState = isDead ? DEAD : ALIVE;
    this.tell('turns', boss.mapcfg.mapType);
  },
  setArpgBossSetInfo({ mapId, selectState }: In<73015>): void {
    this.arpgBossSetDic[mapId] = selectState;
    const boss = this.arpgBossInfoDic[mapId];
    if (boss) boss.state = selectState;
    this.tell('settings');
  },
  updateCount({ mapType, count, totalCount }: In<73021>): void {
    this.arpgMapInfo[mapType] = { curNum: count, maxNum: totalCount };
    for (const boss of this.arpgBossListDic[mapType] ?? []) Object.assign(boss, { surplusNum: count, totalCount });
    this.tell('attempts', mapType);
  },

  /** Somebody of the guild or of the group calls to a boss. */
  unionZhaohuan(record: In<73022>): void {
    this.bossCalls.union = record;
  },
  teamZhaoHuan(record: In<73038>): void {
    this.bossCalls.team = record;
  },

  changeGoalDic(groups: In<15002>): void {
    for (const { cfgId, goalBeans } of present(groups)) this.bossGoalDic[cfgId] = present(goalBeans);
  },
  getGoalsGroup: (mapId: number): GoalsGroupRow | undefined => rowsOf(cm.goalsgroup).find(({ map }) => map === mapId),
  getGoalsDone(groupId: number): boolean {
    return this.bossGoalDic[groupId]?.every(({ isDone }) => isDone) ?? false;
  },

  /** The bosses of a type of map by their map, which the player may know of. The first one holds the counts of all. */
  getBossListByType1(mapType: number, kind = 1): Mapplayinfo[] {
    const bosses = this.getBossListByType(mapType, kind);
    return mapType === HOLY_SWORD ? bosses : bosses.filter(({ mapcfg }) => Logic.checkCondition(mapcfg.xscondition));
  },
  getBossListByType(mapType: number, kind: number): Mapplayinfo[] {
    return kind === ARPG ? (this.arpgBossListDic[mapType] ?? []) : [];
  },

  getJMWorldHint(): boolean {
    return (this.getBossListByType1(WORLD, ARPG)[0]?.ownerDropCount ?? 0) > 0;
  },
  getJMPersonHint: (): boolean =>
    rowsOf(cm.duplicate).some(
      ({ duplicateType, showCondition, param }) =>
        duplicateType === KILL_INSTANCES && Logic.checkCondition(showCondition) && Logic.checkCostItems(param),
    ),

  getShendianBoss(): Record<number, MapPlayRow[]> {
    return (this.shendianboss ??= { [TEMPLE]: rowsOf(cm.mapPlay).filter(({ param }) => param === TEMPLE) });
  },
  getShenJianBoss: (): MapPlayRow[] => rowsOf(cm.mapPlay).filter(({ mapType }) => mapType === HOLY_SWORD),

  /** Whether the player wishes to hear of the boss of a map. */
  checkCanShowDialog(mapId: number): boolean {
    return this.arpgBossSetDic[mapId] === REMIND;
  },
  getmonsterHp: (monsterId: number): number => cm.getMonsterConfig(monsterId)?.hp ?? 0,
  isDakuafumap: (mapId: number): boolean => CROSS_MAPS.includes(cm.map[mapId]?.cls ?? 0),
} satisfies ThisType<BossData>;
