import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { activityTimes, cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { StoreModel } from '../../net/modules/StoreModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { ActivityData, GoalBean } from '../ActivityData';
import type { ActivityNews } from './news';

const LIFELONG_CARD = 500_278;
const SERVER_DAY_WINDOW = 550;
/** Who hears that a group came with a certain activity. */
const WATCHED: readonly (readonly [activity: number, news: ActivityNews])[] = [
  [168, 'firstGroup'],
  [2004, 'mergedShop'],
];

/** Stores and groups that are asked for whatever is open. */
const STORES = [55, 111, 20_077, 20_080, 20_081];
const LAST_GROUP = 999;

const ofStoreRow = (id: number | undefined): number => cm.store[id ?? 0]?.sellId ?? 0;
const first = (cell: ActivityRow['param'], ...separators: string[]): number =>
  Number.parseInt(
    separators.reduce((text, separator) => text.split(separator)[0]!, String(cell ?? '')),
    10,
  ) || 0;
const itself = ({ param }: ActivityRow): number => Number(param) || 0;
const named = ({ param }: ActivityRow): number => first(param, '#');

/** The store that a page sells from, by the kind of the page; 0 for none. */
const STORE_OF: Readonly<Record<number, (row: ActivityRow) => number>> = {
  5: itself,
  19903: itself,
  410: itself,
  19904: itself,
  508: row => ofStoreRow(itself(row)),
  1: ({ param }) => ofStoreRow(first(param, '&', '#')),
  50: ({ param }) => ofStoreRow(first(param, '|', '&')),
  88: named,
  312: named,
  463: ({ param2 }) => ofStoreRow(splitNum(param2)[0]),
};
const SOLD_BY_TIME = [508, 1];
const storeOf = (row: ActivityRow): number => STORE_OF[row.showType]?.(row) ?? 0;

function askForStores(stores: Iterable<number>): void {
  for (const store of new Set(stores)) if (store) StoreModel.ins().send2(store);
}

/** The stores of packs that have red dots before anybody opens their page. */
function packStores(): number[] {
  const tiers: { store?: number; storeid?: number }[] = [...rowsOf(cm.killVip), ...rowsOf(cm.killSB), ...rowsOf(cm.viptired)];
  return tiers.flatMap(({ store, storeid }) => [store, storeid]).map(ofStoreRow);
}
/** The stores of which something was bought: midnight changes what is left, and the prices. */
const knownStores = (): number[] => Object.keys(gd.store.storeInfoDic).map(id => ofStoreRow(Number(id)));

/** A goal as a message names it. */
type Patch = { activityId: number; group: number; goal: number; type: number };
const goalOf = ({ activitygroups }: ActivityData, { group, activityId, goal, type }: Patch): GoalBean | undefined =>
  activitygroups[group]?.[activityId]?.goalBean.find(one => one.goal === goal && one.goalType === type);

/** What the server says of groups and their goals, and of the times that it decides. */
export const groups = {
  /** A whole group: what the message leaves out is gone. */
  updateActivity(record: In<4004>): void {
    const { groupId, activityList } = record;
    const activities = present(activityList);
    this.activitygroups[groupId] = Object.fromEntries(
      activities.map(({ activityId, goalBean }) => [activityId, { activityId, goalBean: present(goalBean) }]),
    );
    this.tell('activity', record);
    this.megerTime ||= gd.serv.hefuCount;
    const came = (id: number): boolean => activities.some(one => one.activityId === id);
    for (const [activity, news] of WATCHED) if (came(activity)) this.tell(news);
    if (came(LIFELONG_CARD)) gd.angler.immediatelyCheck('setLifelongCardHint');
  },

  /** A goal was reached, claimed or bought. */
  changeActivity(record: In<4002>): void {
    const goal = goalOf(this, record);
    if (goal) Object.assign(goal, { leftCount: record.leftCount, rewardState: record.state });
    if (record.activityId === LIFELONG_CARD) gd.angler.immediatelyCheck('setLifelongCardHint');
    gd.angler.checkActivityAngler(true, record.group);
    this.tell('goal', record);
  },

  /** A goal has come further. */
  changeActivity2(record: In<4012>): void {
    if (!this.activitygroups[record.group]) return;
    const goal = goalOf(this, record);
    if (goal) Object.assign(goal, { now: record.now, rewardState: record.state, total: record.total });
    gd.angler.checkActivityAngler(true, record.group);
    this.tell('goalBeside', record);
  },

  updateConditionActivity(list: In<4037>): void {
    for (const [index, one] of list.entries()) {
      if (!one) continue;
      this.conditionActivity[index] = one;
      const group = one.activityId === SERVER_DAY_WINDOW && cm.activitys[SERVER_DAY_WINDOW]?.group;
      if (group) ActivityModel.ins().send3(group);
    }
  },

  /** Activities that the server opens for a while: what they show is asked for. */
  updateType14Info(list: In<4131>): void {
    const opened = new Set<number>();
    for (const one of present(list)) {
      this.activityType14[one.activityId] = one.endTime;
      const row = cm.activitys[one.activityId];
      if (!row) continue;
      if (one.endTime > DateUtil.serverNow() / 1000) opened.add(row.group);
      if (SOLD_BY_TIME.includes(row.showType)) askForStores([storeOf(row)]);
    }
    for (const group of [...opened].sort((a, b) => a - b)) ActivityModel.ins().send3(group);
    if (opened.size > 0) this.tell('cards');
  },

  updateType29Info(list: In<4357>): void {
    this.activityType29 = Object.fromEntries(present(list).map(one => [one.cfgId, one]));
  },

  setActivityTimeInfo(list: In<4185>): void {
    for (const one of present(list)) this.activityTimeInfo[one.activityId] = one.time;
    this.tell('started');
  },

  updateActivityFinalReward(record: In<4008>): void {
    this.activityfinal[record.activityId] = record.state;
    this.tell('finalReward', record);
  },

  /** How often the goals of an activity were reached. */
  updateRepeatGoalData({ activity, list }: In<4346>): void {
    this.repeatGoalData[activity] = Object.fromEntries(present(list).map(({ id, hasCount }) => [id, hasCount]));
    this.tell('repeated');
  },
  getRepeatGoal(activityId: number, id: number): number {
    return this.repeatGoalData[activityId]?.[id] ?? 0;
  },

  /** Asks for the state of everything that is open: after the login and at midnight. */
  checkReqActivityData(): void {
    const open = rowsOf(cm.activitys).filter(row => activityTimes.checkActivityState(row));
    askForStores([...STORES, ...open.map(storeOf), ...packStores(), ...knownStores()]);
    for (const group of new Set(open.map(row => row.group))) ActivityModel.ins().send3(group);
    ActivityModel.ins().send3(LAST_GROUP);
  },

  getActivityBeanState(activityId: number, goal: number, goalType: number): number {
    return this.getActivityBean(activityId, goal, goalType)?.rewardState ?? 0;
  },

  getZhouMoHuoDongGoalInfo(group: number, activityId: number, goal: number): GoalBean | undefined {
    return this.activitygroups[group]?.[activityId]?.goalBean.find(one => one.goal === goal);
  },

  /** Whether a goal of an activity can be claimed. */
  checkYhRewardBean(activityId: number): boolean {
    return (cm.activitygoals[activityId] ?? []).some(({ id, goal, type }) => this.getActivityBeanState(id, goal, type) === 1);
  },

  checkSpecChargeReward(activityId: number): boolean {
    const row = cm.activitys[activityId];
    return !!row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions) && this.checkYhRewardBean(activityId);
  },

  isActAdvance(button: number): boolean {
    return this.showAdvanceBtns.includes(button);
  },
} satisfies ThisType<ActivityData>;
