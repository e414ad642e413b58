import { rowsOf } from '../../config/cm';
import type { ActivityGoalRow, ActivityRow } from '../../config/rows';
import { number, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { activityTimes, cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import { clock } from '../../engine/clock';
import { ActivityModel } from '../../net/modules/ActivityModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { ActivityData, GoalBean } from '../ActivityData';

declare module '../../config/rows' {
  interface ActivityGoalRow {
    /** Goals with the same name belong to one stage. */
    pranm?: string | number;
  }
}

/** For how many seconds the special boss of the activities stands, once the zone has announced it. */
const bossStay = setting(38601, number());

/** Time types that count days from an event of their own. */
const Since = { merge: 2, creation: 6 } as const;

type Trial = In<4106>;
type Task = In<4036>;

declare module '../ActivityData' {
  interface ActivityData {
    masterTrialGift?: Record<number, 1>;
    bigRewardGoal?: Record<number, number[]>;
    // The card: its cells by goal, how many of each row and column are done, and the rewards that were taken
    lineGoalsData?: Record<number, In<4331>['bingoBeanList'][number] & object>;
    canRewardX?: number[];
    canRewardY?: number[];
    canGeyReward?: number;
    rewardX?: number[];
    rewardY?: number[];
    totalReward?: number;
    monsterMoneyInfo?: Record<number, In<4364>>;
    juBaoPenActId?: number;
    monsterMoneyTimerId?: number;
    lianqiInfo?: In<4140>;
    chooseRewardGoal?: Record<number, (In<4358>['list'][number] & object)[]>;
    chooseRewardGoalTurn?: Record<number, number>;
    dailyRewardTimeGet?: Record<number, Record<number, true>>;
    zhizunTowerInfo?: Record<number, number[]>;
    luckKoiRoleList?: Record<number, NonNullable<In<4303>['roleBean'][number]>[]>;
  }
}

const ROWS = 5;
const COLUMNS = 4;
const ASK_AGAIN = 60_000;
const LINE = { row: 2, column: 3 } as const;

/** Goals of the first days by day and group. */
const tasksIn = (days: Trial['dayInfoList']) =>
  present(days).flatMap(({ day, groupInfo }) =>
    present(groupInfo).flatMap(({ group, indexInfo }) => present(indexInfo).map(task => ({ day, group, task }))),
  );

/** Activities that count goals in a way of their own. */
export const trackers = {
  // The trial of the first days
  updateMasterInfo(record: In<4106>): void {
    (this.masterTrial ??= {})[record.activityId] = record;
    this.tell('master');
  },
  setSevenDayInfo(record: In<4034>): void {
    (this.sevenDayInfo ??= {})[record.activityId] = record;
    gd.angler.checkSevenAngler();
    this.tell('sevenDays');
  },
  changeMasterInfo({ activityId, day, group, cfgId: index, ...changed }: In<4108>): void {
    if (!this.masterTrial?.[activityId]) return;
    this.changeTask(this.trialDays(activityId), { activityId, day, group, index, ...changed });
    this.tell('sevenDays');
    gd.angler.checkMonsterKillHint();
  },
  /** Goals that changed within a moment. */
  updateSevenDayGoals(goals: Task[]): void {
    for (const goal of goals) this.changeTask(this.sevenDayInfo?.[goal.activityId]?.dayInfoList ?? [], goal);
    gd.angler.checkSevenAngler();
    this.tell('sevenDays');
  },
  changeTask(days: Trial['dayInfoList'], { day, group, index, completeCount, total, rewardState }: Task): void {
    for (const one of tasksIn(days))
      if (one.day === day && one.group === group && one.task.index === index)
        Object.assign(one.task, { completeCount, total, rewardState });
  },
  trialDays(activityId: number): Trial['dayInfoList'] {
    return (this.masterTrial?.[activityId] as Partial<Trial> | undefined)?.dayInfoList ?? [];
  },
  updateMasterGiftInfo(ids: In<4110>): void {
    for (const id of ids) (this.masterTrialGift ??= {})[id] = 1;
    this.tell('masterGifts');
  },
  updateMasterGarInfo(ids: In<4109>): void {
    for (const id of ids) (this.masterTrialGar ??= {})[id] = 1;
    this.tell('masterGarments');
  },
  /** The day of an activity of several days, from 1 on: its first day is that of the row's own calendar. */
  getCurDayBySevenOpenTime(row: ActivityRow | undefined): number {
    if (!row) return 0;
    const { openDay, createDay, hefuDay } = gd.serv;
    const { timeType, startTime } = row;
    const since = (day: number, first = startTime || 1): number => day - first + 1;
    if (timeType === Since.creation) return since(createDay);
    if (timeType === Since.merge) return since(hefuDay);
    return since(openDay, activityTimes.checkActivityFirstDay(row) || undefined);
  },
  getDayMasterTrialInfo(activityId: number, day: number, group: number): Task[] {
    return tasksIn(this.trialDays(activityId)).flatMap(one => (one.day === day && one.group === group ? [one.task] : []));
  },
  checkMasterHint(): boolean {
    const id = Logic.getMasterid();
    const points = this.masterTrial?.[id]?.huoyue ?? 0;
    if (rowsOf(cm.mastershow[id]).some(box => box.value1 <= points && !this.masterTrialGar?.[box.id])) return true;
    const today = this.getCurDayBySevenOpenTime(cm.activitys[id]);
    return tasksIn(this.trialDays(id)).some(({ day, task }) => day <= today && task.rewardState === Reward.ready);
  },
  sevenDayAllReceived(activityId: number): boolean {
    const tasks = tasksIn(this.trialDays(activityId));
    return (
      tasks.every(({ task }) => task.rewardState === Reward.taken) &&
      rowsOf(cm.mastershow[activityId]).every(box => this.masterTrialGar?.[box.id])
    );
  },

  // Goals in stages
  updateBigRewardGoal({ activity, hasRewardList }: In<4347>): void {
    (this.bigRewardGoal ??= {})[activity] = hasRewardList;
    this.tell('bigReward');
  },
  /** A stage counts once the one before it was claimed: a goal of it can be claimed, or its great reward. */
  checkBossFuli2Hint({ id }: ActivityRow): boolean {
    const stages = stagesOf(id);
    const isDone = (stage: readonly ActivityGoalRow[] | undefined, level: number): boolean =>
      !!stage &&
      stage
        .filter(goal => Logic.checkCondition(goal.showcondition))
        .every(goal => this.getActivityBeanState(goal.id, goal.goal, goal.type) >= level);
    return stages.some(stage => {
      const type = stage[0]!.type;
      const before = stages.find(other => other[0]!.type === type - 1);
      if (type > 1 && type < stages.length && !isDone(before, 2)) return false;
      if (!this.bigRewardGoal?.[id]?.includes(type) && isDone(stage, 1)) return true;
      return stage.some(goal => this.getActivityBeanState(goal.id, goal.goal, goal.type) === 1);
    });
  },

  // The card whose rows and columns bring rewards
  updateBingGoInfo({ bingoBeanList, rewardX, rewardY, totalReward }: In<4331>): void {
    const cells = present(bingoBeanList);
    const done = cells.filter(({ goalId, count }) => count >= (cm.goals[goalId]?.count ?? 0));
    const doneIn = (lines: number, of: 'x' | 'y') =>
      Array.from({ length: lines }, (_, at) => done.filter(cell => cell[of] === at + 1).length);
    this.lineGoalsData = { ...this.lineGoalsData, ...Object.fromEntries(cells.map(cell => [cell.goalId, cell])) };
    Object.assign(this, { canRewardX: doneIn(ROWS, 'y'), canRewardY: doneIn(COLUMNS, 'x'), rewardX, rewardY, totalReward });
    this.canGeyReward = Number(done.length >= cells.length);
    this.tell('bingo');
  },
  checklineTaskHint(activityId: number): boolean {
    if (!this.checkIsOpenActivity(activityId)) return false;
    const { canRewardX = [], canRewardY = [], rewardX = [], rewardY = [] } = this;
    const lines = canRewardX.length || canRewardY.length ? rowsOf(cm.activityline) : [];
    const waits = lines.some(({ id, type, param }) => {
      if (type === LINE.row) return (canRewardX[param - 1] ?? 0) >= COLUMNS && !rewardX.includes(id);
      return type === LINE.column && (canRewardY[param - 1] ?? 0) >= ROWS && !rewardY.includes(id);
    });
    return waits || (!!this.canGeyReward && !this.totalReward);
  },

  /** The money pot fills while the player pays; the zone is asked again every minute. */
  updateMonsterMoneyInfo(record: In<4364>): void {
    const { activityId, money, dayMoney } = record;
    (this.monsterMoneyInfo ??= {})[activityId] = record;
    this.juBaoPenActId = activityId;
    const needed = splitNum(cm.activitys[activityId]?.param)[1] ?? Number.POSITIVE_INFINITY;
    this.juBaoPenHint = gd.recharge.dayRealTotalRecharge > 0 && money > 0 && money + dayMoney >= needed;
    if (this.juBaoPenHint) gd.angler.redraw();
    this.tell('monsterMoney');
    this.monsterMoneyTimerId ||= clock.every(ASK_AGAIN, () => this.checkMonsterMoneyInfo());
  },
  checkMonsterMoneyInfo(): void {
    if (gd.recharge.dayRealTotalRecharge > 0) ActivityModel.ins().send365(this.juBaoPenActId ?? 0);
  },

  // The tower of refining
  setLianQiInfo(record: In<4140>): void {
    this.lianqiInfo = record;
    this.tell('refining');
  },
  getLianQiReward(record: In<4143>): void {
    if (this.lianqiInfo) Object.assign(this.lianqiInfo, { value: this.lianqiInfo.value + record.value, count: record.count });
    this.tell('refined', record);
  },
  checkLianQiTaHint(): boolean {
    const { activityId = 0, turn = 0, value = 0, reward = [] } = this.lianqiInfo ?? {};
    return rowsOf(cm.lianqi[activityId]?.[turn]).some(({ id, line, rewards }) => rewards && line <= value && !reward.includes(id));
  },

  updateDoubleGoalsData({ activityId, goalList, score, scoreReward }: In<4361>): void {
    const goals = Object.fromEntries(present(goalList).map((goal): [number, GoalBean] => [goal.goal, goal]));
    const kept = (this.doubleGoalsData ??= {});
    kept[activityId] = Object.assign(kept[activityId] ?? {}, goals, { score, scoreReward }) as (typeof kept)[number];
    this.tell('doubledGoals');
  },
  updateChooseRewardGoal({ activityId, list, curTurn }: In<4358>): void {
    (this.chooseRewardGoal ??= {})[activityId] = present(list).sort((one, other) => one.index - other.index);
    (this.chooseRewardGoalTurn ??= {})[activityId] = curTurn;
    this.tell('chosenRewards');
  },
  updateDailyRewardTime({ activity, list }: In<4356>): void {
    (this.dailyRewardTimeGet ??= {})[activity] = Object.fromEntries(list.map(id => [id, true]));
    this.tell('dailyReward');
  },

  setZhouMoHuoDongReward({ activityId, finishList }: In<4286>): void {
    const tower = ((this.zhizunTowerInfo ??= {})[activityId] ??= []);
    for (const { index, isReward } of present(finishList)) tower[index] = isReward;
    gd.angler.redraw();
    this.tell('weekend');
  },
  getZhouMoHuoDongRewardState(activityId: number, index: number): number {
    return this.zhizunTowerInfo?.[activityId]?.[index] ?? 0;
  },

  setLuckKoiRoleList({ activityId, roleBean }: In<4303>): void {
    (this.luckKoiRoleList ??= {})[activityId] = present(roleBean);
    this.tell('koiWinners');
  },
  getLuckKoiHint(activityId: number): boolean {
    return !!this.luckKoiData[activityId]?.goalBean.some(goal => goal?.rewardState === Reward.ready);
  },
  updateFuLiBossData({ activityId, duplicateInfo }: In<4321>): void {
    const counts = present(duplicateInfo).map(({ duplicateId, count }) => [duplicateId, count]);
    (this.fuLiBossData ??= {})[activityId] = Object.fromEntries(counts);
    this.tell('bossWelfare');
    this.tell('hints');
  },

  /** A boss of an activity stands for a while; the home screen hears of its end, too. */
  updateSpecialBoss(born: In<4125>): void {
    this.specialActivityBossBornTime = born;
    this.specialActivityBossEndTime = born && born + bossStay();
    this.specialBossCountDown();
    this.tell('specialBoss');
  },
  specialBossCountDown(): void {
    clock.cancel(this.specialActivityBossTimer ?? 0);
    this.specialActivityBossTimer = 0;
    if (!this.specialActivityBossAlive) return this.tell('specialBoss');
    const left = this.specialActivityBossEndTime! * 1000 - DateUtil.serverNow();
    this.specialActivityBossTimer = clock.after(Math.min(10_000, left), () => this.specialBossCountDown());
  },
  get specialActivityBossAlive(): boolean {
    const { specialActivityBossEndTime: end } = this as unknown as ActivityData;
    return !!end && DateUtil.serverNow() < end * 1000;
  },
} satisfies ThisType<ActivityData>;

declare module '../ActivityData' {
  interface ActivityData {
    specialActivityBossBornTime?: number;
    specialActivityBossEndTime?: number;
    specialActivityBossTimer?: number;
  }
}

/** The goals of an activity by stage. */
function stagesOf(activity: number): ActivityGoalRow[][] {
  const stages = new Map<unknown, ActivityGoalRow[]>();
  for (const goal of cm.activitygoals[activity] ?? []) stages.set(goal.pranm, [...(stages.get(goal.pranm) ?? []), goal]);
  return [...stages.values()];
}
