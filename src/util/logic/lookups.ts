import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { lists, named, numbers, setting } from '../../config/setting';
import { splitCosts, splitNum } from '../../config/split';
import { revival } from '../../core/doors';
import { ItemGridData } from '../../core/GridData';
import { activityTimes, cm, gd, sceneManager, uim } from '../../core/live';
import { DAY } from '../../core/time';
import type { Group } from '../../engine/Group';
import type { Death } from '../../ui/AlertReliveDialog';
import { checkACondition, getConditionShow, splitCondition } from '../conditions/conditions';
import { DateUtil } from '../DateUtil';
import { playOnce } from '../NameMovieClip';

/** What can be taken apart. */
export interface ResolveRow {
  itemid: number;
  type: number;
  redCondition?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    biqiReward: Table<RankRewardRow>;
    kfbiqiReward: Table<RankRewardRow>;
    shouchaorewardrank: Table<RankRewardRow>;
    /** Decomposition rows by kind. */
    resolve: Table<Table<ResolveRow>>;
    /** Rewards for the points of the master trial: the points needed, the place in the row, and what it brings. */
    mastershow: Table<Table<{ id: number; value1: number; index?: number; showReward?: Cell }>>;
  }
}

export interface RankRewardRow {
  /** "id#count&id#count" */
  reward: string;
  type?: number;
  /** "min#max" */
  ranking?: string;
}

const CHINA = 8 * 3_600_000;

/** Day of the month and hour of the server's time in China. */
export function getBeijingTime(): [day: number, hour: number] {
  const date = new Date(DateUtil.serverNow() + CHINA);
  return [date.getUTCDate(), date.getUTCHours()];
}

/** Items whose drops are announced. */
const announced = setting(422001, numbers());
export const checkIsDropItem = (itemId: number): boolean => announced().includes(itemId);
/** The effects of fallen things that mini-game hosts show as well. */
const hostedEffects = setting(990111, numbers());
export const isMiniGameDropItemEffId = (effectId: number): boolean => hostedEffects().includes(effectId);

/** True when some kind of decomposition takes the item. */
export const canResolveCfg = (itemId: number): boolean => rowsOf(cm.resolve).some(rows => rowsOf(rows).some(row => row.itemid === itemId));

/** The activities of group 999 that can be further tabs of other windows: their `extand` says of which. */
const guestPages = setting(40901, numbers());
/** The activity that is shown as a further tab of a window's tab: its tab index and row, or neither. */
export function getUnActivitycfg(uiType: number, tab: number): [index?: number, row?: ActivityRow] {
  let found: [number?, ActivityRow?] = [undefined, undefined];
  for (const id of guestPages()) {
    const row = cm.activitys[id];
    const [host, hostTab, index] = splitNum(row?.extand);
    if (row?.group === 999 && host === uiType && hostTab === tab && activityTimes.checkActivityState(row)) found = [index, row];
  }
  return found;
}

/** The running master trial; 0 while there is none. */
export function getMasterid(): number {
  return Number(Object.keys(cm.mastershow).find(id => cm.activitys[id] && activityTimes.checkActivityState(cm.activitys[id])) ?? 0);
}

/**
 * Tests the opening conditions of an activity with a fixed start (in seconds). What they ask of the server's age
 * counts for the day on which the activity began.
 */
export function checkOpenCondition(list: Cell, start: number): boolean {
  const { openDay, curZeroTime } = gd.serv;
  const day = start ? openDay - Math.ceil((curZeroTime / 1000 - start) / DAY) : openDay;
  const holds = (id: number): boolean => {
    const row = cm.conditions[id];
    if (row?.conditionType === 9) return day >= Number(row.conditionParam);
    if (row?.conditionType === 10) return day <= Number(row.conditionParam);
    return checkACondition(row);
  };
  const groups = splitCondition(list);
  return groups.length === 0 || groups.some(ids => ids.every(holds));
}

/** Item cells of a reward "id#count&id#count". */
function cells(reward: Cell): ItemGridData[] {
  return splitCosts(reward).map(([itemId, count]) => Object.assign(new ItemGridData(), { itemId, count, config: cm.item[itemId] }));
}

/** The rewards of a rank in the camp battlefield. */
export function getBiqiRewardByRank(rank: number): ItemGridData[] {
  const table = gd.arpgInst.biqiEndPanel ? cm.kfbiqiReward : cm.biqiReward;
  const row = rowsOf(table).find(one => {
    const [min, max] = splitNum(one.ranking);
    return one.type === 2 && rank >= min! && rank <= max!;
  });
  return cells(row?.reward);
}

export const getNestTeamRewardByRank = (rank: number): ItemGridData[] => cells(cm.shouchaorewardrank[rank]?.reward);

/** What a phone's home screen offers. */
interface HomeScreen {
  showH5HomeRightActive?(): void;
  hideH5HomeRightActive?(): void;
}

export const showH5HomeRightActive = (): void => (uim.getMain() as HomeScreen | undefined)?.showH5HomeRightActive?.();
export const hideH5HomeRightActive = (): void => (uim.getMain() as HomeScreen | undefined)?.hideH5HomeRightActive?.();

/** Asks the dead player how to go on; the activity buttons make room. */
export function showReliveDialog(death: Death): void {
  revival.open(death);
  hideH5HomeRightActive();
}
export function hideReliveDialog(): void {
  revival.close();
  showH5HomeRightActive();
}

export const isSpecialUI = (_uiType: number): boolean => false;

/** How a shortcut is called: by its own fields, or by kind and id. */
export function getShortcutName(record?: { type?: Cell; param?: Cell } | null, id?: Cell, kind?: Cell): string | undefined {
  if (record?.type && record.param) return `${record.type}${record.param}`;
  return kind && id ? `${kind}${id}` : undefined;
}

/** The value of an extra code of an item. */
export const getExtraValue = (code: number, codes: readonly number[] = [], values: readonly number[] = []): number =>
  values[codes.indexOf(code)] ?? 0;

type Columns = { readonly [column: string | number]: unknown } | null | undefined;

/** A column of a row as a number: 0 when there is none. */
export const a = (row: Columns, column: string | number): unknown => row?.[column] || 0;
/** A column of a row as a text: empty when there is none. */
export const b = (row: Columns, column: string | number): unknown => (row ? row[column] || '' : 0);

/** A copy of an item record for its tooltip, which stands at the touched point. */
export function getEquipCopy<T extends object>(record: T, xx?: number, yy?: number): T & { xx?: number; yy?: number } {
  return Object.assign(Object.create(Object.getPrototypeOf(record)), record, { xx, yy });
}

/** Takes pictures that a window has added off the screen for good. */
export function removeNew(parts: Iterable<{ dispose(): void } | null | undefined>): void {
  for (const part of parts) part?.dispose();
}

export const checkMapNpcIsNear = (kind: number): boolean => sceneManager.isNpcNear(kind);

/** The slots whose pieces can't be worn before a condition holds. */
const lateSlots = setting(990001, lists('&', named('first slot#last slot#condition', numbers())));

/** Why the pieces of a slot can't be worn yet; empty when they can. */
export function conditionShenEquip(slot: number): string {
  for (const [first, last, condition] of lateSlots()) {
    if (slot >= first! && slot <= last! && !checkACondition(cm.conditions[condition!])) return getConditionShow(condition!);
  }
  return '';
}

/** The layer above all windows. */
const ALERT_LAYER = 2001;

/** A short text effect over the game, such as a countdown. */
export function showFontEffect(name: string, x: number, y: number, parent?: Group | null, _times = 1, scale = 1): void {
  playOnce(name, parent ?? uim.getLayerByUIType(ALERT_LAYER), x, y, scale);
}

/** A suit is complete. */
export const showSuitEff = (): void => showFontEffect('suitEff', 500, 300);
