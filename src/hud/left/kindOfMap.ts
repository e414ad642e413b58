import { cm, gd } from '../../core/live';
import { ownInstance } from '../../ui/HudPage';
import { exits } from './exits';
import { instancePages, HomeRightActiveType as Kind, type KindName, taskPages } from './instanceKinds';

declare module '../../config/rows' {
  interface MapRow {
    /** 1 marks ordinary fields. */
    symbol?: number;
  }
}

/** Instances that are shown as something else than their own kind, and two that follow the rules of their map. */
const BY_INSTANCE: Readonly<Record<number, KindName>> = { 75: 'unionBoss', 78: 'fmmj1', 96: 'zm' };
const PLAIN_INSTANCES = [22, 54];

const BY_MAP: Readonly<Record<number, KindName>> = {
  1025: 'sbk',
  5279: 'ysValley',
  5432: 'HLMJ',
  6077: 'ysValley',
  12018: 'dfdjReady',
  12019: 'dfdjStart',
  12020: 'dfdjReady',
  12021: 'dfdjStart',
  61001: 'tianguan',
};
/** The valley of the escorts, while the own one is on its way. */
const ESCORT_MAPS = [5591, 5594];
const INVADED = [316_000, 316_007] as const;
const BY_MAP_TYPE: Readonly<Record<number, KindName>> = { 22: 'wjzh', 62: 'sjzd', 81: 'shengshou', 85: 'newworld' };
const ASCENSION = 76;

const BY_PLAY: Readonly<Record<number, KindName>> = {
  8: 'kuafuluandou',
  11: 'goldBattleField',
  15: 'Ele',
  18: 'BXGD',
  25: 'MapType_25',
  26: 'MapType_26',
  33: 'gangFightingWNFC',
  34: 'sbk',
  35: 'MapType_35',
  37: 'xiandaoRace',
  39: 'MapType_30',
  40: 'KFbiqi',
  42: 'paodian',
  44: 'paodian',
  47: 'fmmj',
  52: 'votb',
  75: 'sbk',
  101: 'calldragon',
};
/** Sieges between servers. */
const CROSS_SIEGES = [34, 75];

const BY_CLASS: Readonly<Record<number, KindName>> = {
  77: 'sealmap',
  90: 'BXWD',
  95: 'mo_jie_yi_ji',
  96: 'shi_kong_lie_feng',
  101: 'qxzc',
  102: 'zuoqi',
  103: 'map_type_74',
  104: 'serverWar',
  105: 'fuzhan_gs',
  106: 'sbmj',
  107: 'kuafudj',
  108: 'sbkmb',
  190: 'xingzhuang',
  191: 'xingzhuang2',
};
const ASURA_CLASS = 195;
const SPIRIT_FIELD = 98;

/** Whether the own character has its cart under way. */
export const isEscorting = (): boolean => Number(gd.yabiao.lid?.toString() ?? 0) !== 0;

/** The kind of the own instance. One that has neither a page nor an exit is shown as that of a boss, whose page has the way out. */
function byInstance(mapId: number): number | undefined {
  const instance = ownInstance(mapId);
  if (!instance || PLAIN_INSTANCES.includes(instance.duplicateType)) return undefined;
  const { duplicateType: type } = instance;
  const kind = BY_INSTANCE[type] ? Kind[BY_INSTANCE[type]] : type;
  return [instancePages, taskPages, exits].some(known => known.has(kind)) ? kind : Kind.unionboss;
}

/** Somebody in view whom the panel tells about. */
function byBoss(cls: number | undefined): number {
  const { xingdouData, nowGSBossData } = gd.boss;
  if (nowGSBossData) return Kind.gsboss;
  if (cls === SPIRIT_FIELD && xingdouData) return Kind.lingJieZhanChang;
  return gd.map.isXingdou && xingdouData ? Kind.xdsl : Kind.none;
}

function byMap(mapId: number): number {
  const row = cm.map[mapId];
  const boss = byBoss(row?.cls);
  if (BY_MAP[mapId]) return Kind[BY_MAP[mapId]];
  if (ESCORT_MAPS.includes(mapId) && isEscorting()) return Kind.ysValley;
  const named = BY_MAP_TYPE[row?.mapType ?? -1];
  if (named) return Kind[named];
  if (row?.mapType === ASCENSION && boss === Kind.none) return Kind.dujie;
  return mapId >= INVADED[0] && mapId <= INVADED[1] ? Kind.HUNSHOURUQIN : boss;
}

/** The kind of a map, before its class is asked; and whether it is a siege between servers. */
function getInstanceType(mapId: number): { kind: number; crossSiege: boolean } {
  const play = cm.mapPlay[mapId]?.mapType ?? -1;
  const kind = BY_PLAY[play] ? Kind[BY_PLAY[play]] : (byInstance(mapId) ?? byMap(mapId));
  return { kind, crossSiege: CROSS_SIEGES.includes(play) };
}

/** The kind that the panel shows for the present map. */
export function kindOfMap(): { kind: number; crossSiege: boolean } {
  const { id, cls } = gd.map.config!;
  const found = getInstanceType(id);
  if (BY_CLASS[cls]) return { ...found, kind: Kind[BY_CLASS[cls]] };
  return cls === ASURA_CLASS && found.kind === Kind.none ? { ...found, kind: Kind.xiuluo } : found;
}
