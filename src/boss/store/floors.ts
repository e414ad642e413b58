import { type Cell, rowsOf } from '../../config/cm';
import { rowsWith } from '../../config/rowsWith';
import { bossesOfMap } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { BossData } from '../BossData';
import type { XingdouRow } from '../hints/floors';

/** Rows of bosses by their floor. */
export type Floors = Record<number, XingdouRow[]>;

/** How often the bosses of a group may still be fought. */
export type GroupCount = In<162001>[number] & object;
/** A boss of a floor: the second of the server's time at which it is back. */
export interface FloorBoss {
  configId: number;
  reliveTime: number;
  mapId: number;
}

const SEA = 9;
const HOLY_LAND = 10;
const BEASTS = 11;
const TRIBULATION = 46;
const ASURA = 47;
const FLYING_SWORD = 48;
const LAST_TRIAL = 5;
const HUNTS = { from: 10, to: 26 };
const GATHERED = [7, 16];
const REMIND = 1;

const rows = (): XingdouRow[] => rowsOf(cm.xingdou);
const isListed = (row: XingdouRow): boolean => Logic.checkCondition(row.xscondition);
function byFloor(listed: readonly XingdouRow[]): Floors {
  const floors: Floors = {};
  for (const row of listed) (floors[row.param ?? 0] ??= []).push(row);
  return floors;
}
const ofGroup = (group: number): readonly XingdouRow[] => rowsWith(cm.xingdou, 'groupId', group);
const exactly = (group: number, monsterId: Cell): boolean => ofGroup(group).some(row => String(row.monsterId) === String(monsterId));

const CHECKS = [
  ...(['checkZQBossHint', 'checkShengyuHintAnger', 'checkQunxiongHint', 'checkDuJieBossHint', 'checkXiuLuoBossHint'] as const),
  ...(['checkFeiJianBossHint', 'checkShengShouSLHint', 'checkDragoncCallHint'] as const),
];
const lookAgain = (...checks: ('checkShendianHint' | 'checkzhBossHintAnger' | (typeof CHECKS)[number])[]): void => {
  for (const check of checks) gd.angler[check]();
};

/** Bosses that stand on floors: the attempts are counted by group, the revival by monster. */
export const floors = {
  updateWorldGardenBossNum(records: In<162001>): void {
    this.worldGardenBossNum = present(records);
    this.zqbossOpen = !!this.getXdCountBean(HOLY_LAND) && this.getZQBossArr().length > 0;
    lookAgain('checkShendianHint', ...CHECKS);
    this.tell('gardenCounts');
  },
  setWorldGardenBossGroup(record: In<162009>): void {
    if (!record) return;
    this.worldGardenBossNum = this.worldGardenBossNum.map(one => (one.groupId === record.groupId ? record : one));
    this.tell('gardenGroups');
    this.tell('gardenCounts'); // whoever shows the counts shows this one
  },
  setWorldGardenBossDoubleState(groups: In<162011>): void {
    this.doubleStateArr = Object.fromEntries(groups.map(group => [group, 1]));
    this.tell('doubled');
  },

  /** A boss keeps its place in the list as long as the game runs. */
  setWorldGardenBossInfo(records: In<162003>): void {
    this.kuangjingList = {};
    const places = (this.worldGardenBossInfo ??= {});
    for (const { configId, reliveTime, mapId } of present(records)) {
      const boss = { configId, mapId, reliveTime: Math.ceil(reliveTime.toNumber() / 1000) };
      places[this.getWorldGardenBossIndex(configId) ?? Object.keys(places).length] = boss;
      const isUp = DateUtil.leftServerTime(boss.reliveTime) <= 0;
      if (isUp && this.isCaiJiMonster(configId)) this.kuangjingList[mapId] = (this.kuangjingList[mapId] ?? 0) + 1;
      if (!isUp) this.timerId ||= clock.every(1000, () => this.updateWorldBossTime());
    }
    lookAgain('checkzhBossHintAnger', ...CHECKS);
    this.tell('garden');
  },
  /** Asks anew for the bosses of a map as soon as one of them must be back. */
  updateWorldBossTime(): void {
    const waiting = Object.values(this.worldGardenBossInfo ?? {}).filter(({ reliveTime }) => reliveTime > 0);
    const back = waiting.filter(({ reliveTime }) => DateUtil.leftServerTime(reliveTime) <= 0);
    for (const boss of back) boss.reliveTime = 0;
    for (const mapId of new Set(back.map(boss => boss.mapId))) WorldGardenModel.ins().send2(mapId);
    if (waiting.length > back.length) return;
    clock.cancel(this.timerId);
    this.timerId = 0;
  },

  /** Where the bosses of the floors stand. */
  setWorldGardenInfo(records: In<162004>): void {
    this.gardenPlaces = Object.fromEntries(present(records).map(boss => [boss.configId, boss]));
  },
  updateWorldGardenInfo(record: In<162005>): void {
    if (record) this.gardenPlaces[record.configId] = record;
  },

  getXdCountBean(group: number): GroupCount | undefined {
    return this.worldGardenBossNum.find(({ groupId }) => groupId === group);
  },
  getWJHYBossCount(): GroupCount | undefined {
    return this.getXdCountBean(SEA);
  },
  getWorldGardenBossIndex(monsterId: number): number | undefined {
    const place = Object.entries(this.worldGardenBossInfo ?? {}).find(([, { configId }]) => configId === monsterId);
    return place && Number(place[0]);
  },
  getBossInfoByMonsterID(monsterId: number): FloorBoss | undefined {
    return Object.values(this.worldGardenBossInfo ?? {}).find(({ configId }) => configId === monsterId);
  },
  getZQBossReliveTime(): FloorBoss | undefined {
    return this.getBossInfoByMonsterID(Number(this.getZQBossArr()[0]?.monsterId));
  },
  getXDBossReliveTip: (monsterId: number): boolean => gd.setting.allChuangShiRemind[monsterId]?.state === REMIND,
  isCaiJiMonster: (monsterId: number): boolean => GATHERED.includes(cm.getMonsterConfig(monsterId)?.type ?? 0),

  getBossArrByGroup: (group: number): Floors => byFloor(ofGroup(group).filter(isListed)),
  getDuJieBossArr(): Floors {
    return this.getBossArrByGroup(TRIBULATION);
  },
  getXiuLuoBossArr(): Floors {
    return this.getBossArrByGroup(ASURA);
  },
  getFeiJianBossArr(): Floors {
    return this.getBossArrByGroup(FLYING_SWORD);
  },
  getShouShenBoss(): Floors {
    return this.getBossArrByGroup(BEASTS);
  },
  getWjhyBossArr: (): Floors => byFloor(ofGroup(SEA).filter(row => row.param && isListed(row))),
  /** The floors of the trial end where the first higher floor stands in the table. */
  getXdslBossArr(): Floors {
    const all = rows();
    const end = all.findIndex(({ param = 0 }) => param > LAST_TRIAL);
    return byFloor(all.slice(0, end < 0 ? all.length : end).filter(isListed));
  },
  getZlslBossArr: (): Floors => byFloor(rows().filter(row => (row.param ?? 0) >= HUNTS.from && row.param! <= HUNTS.to && isListed(row))),
  /** The bosses with mounts: those of the holy land that stand on no floor, the last one first. */
  getZQBossArr: (): XingdouRow[] =>
    ofGroup(HOLY_LAND)
      .filter(row => !row.param && isListed(row))
      .sort((one, other) => other.id - one.id),
  getShengyuBoss: (floor: number): XingdouRow[] => ofGroup(HOLY_LAND).filter(row => row.param === floor),
  getXingDouByMapType: (mapType: number): readonly XingdouRow[] => rowsWith(cm.xingdou, 'mapType', mapType),
  isShouShenBoss: (monsterId: number): boolean => exactly(BEASTS, monsterId),
  isZqBoss: (monsterId: number): boolean => exactly(HOLY_LAND, monsterId),
  getIsXingdslMap: (monsterId: number, mapId: number): XingdouRow | undefined =>
    rowsWith(cm.xingdou, 'map', mapId).find(row => splitNum(row.monsterId).includes(monsterId)),

  isXDBossOpen(group: number): boolean {
    return Object.values(this.getBossArrByGroup(group)).some(([first]) => Logic.checkCondition(first?.condition));
  },
  /** Whether a boss of a map can still be fought. */
  getWlszHint(mapId: number): boolean {
    return bossesOfMap(mapId).some(monster => (this.getXdCountBean(this.getIsXingdslMap(monster, mapId)?.groupId ?? 0)?.count ?? 0) > 0);
  },
  /** The dragon of a group. */
  getDagdonArr: (group: number): XingdouRow | undefined => ofGroup(group)[0],
  /** The monster that it is; 0 for an unknown group. */
  dragonOf(group: number): number {
    return Number(this.getDagdonArr(group)?.monsterId) || 0;
  },
} satisfies ThisType<BossData>;
