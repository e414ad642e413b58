import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { lists, named, setting, texts } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { getActiveId } from './homeButton';

/** Kinds of pages that are never a tab, and that share one. */
const NO_TAB = [39, 170, 22_000];
export const PAIRED = [138, 139];
const KOI = 35_022;
/** Activities that keep records of their own beside their goals. */
const RECORDED = 20;

/**
 * The groups of activities that one window shows, with the words on the buttons at its edge. The button at home that opens group 1 glows
 * for all of them.
 */
export const joinedGroups = setting(370106, lists('&', named('group#words', texts())));

const isInHub = ({ id, showType }: ActivityRow): boolean =>
  gd.activity.checkIsOpenActivity(id) && (showType !== KOI || gd.activity.luckKoiData?.[id]?.quota !== 0);

/** The activities of a group that are tabs now, in their order. */
export function openTabs(group: number, isShown = isInHub): ActivityRow[] {
  const partners = new Set<number>();
  const tabs = rowsWith(cm.activitys, 'group', group).filter(row => {
    if (NO_TAB.includes(row.showType) || partners.has(row.id) || !isShown(row)) return false;
    if (PAIRED.includes(row.showType)) partners.add(Number(row.param3));
    return true;
  });
  return tabs.sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
}

/** Whether the tabs of a window are still those of its activities. */
export const areTabs = (rows: readonly ActivityRow[], tabs: readonly ActivityRow[]): boolean =>
  rows.length === tabs.length && rows.every((row, at) => row === tabs[at]);

/** Asks for what the pages of a group show. */
export function askForGroup(group: number): void {
  ActivityModel.ins().send3(group);
  for (const { id, activityType } of rowsOf(cm.activitys))
    if (activityType === RECORDED && gd.activity.activitygroups[group]?.[id]) ActivityModel.ins().send9(id);
}

/** The button at home that leads to a group remembers that it was opened. */
export function countOpening(group: number, window: number): void {
  const button = getActiveId(group, window);
  if (button) gd.activity.grouptimes[button] = (gd.activity.grouptimes[button] ?? 0) + 1;
}
