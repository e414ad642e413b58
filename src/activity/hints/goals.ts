import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { ExchangeRow, HuishouQuanFuRow, QiandaoRow } from '../../config/rows';
import { lists, named, numbers, setting } from '../../config/setting';
import { splitCosts, splitNum } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { Vars } from '../../core/settings';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';
import { DayState } from '../FuliData';
import { passReward } from './passes';

declare module '../../config/rows' {
  interface ActivityRow {
    /** Set on activities that remind of themselves. */
    remind?: number;
  }
  interface HuishouQuanFuRow {
    activityId: number;
    condition?: Cell;
    count: number;
    showId: Cell;
  }
  interface ExchangeRow {
    goods: Cell;
    /** None, or 0: it doesn't count against what can be handed in on a day. */
    recycle?: number;
  }
  interface QiandaoRow {
    id: number;
    round: number;
    reward?: Cell;
  }
}

/** A goal of a trial that opens day by day. */
export interface MasterRow {
  activityid: number;
  day: number;
  group: number;
  /** What its group is called. */
  name?: string;
  goalShow?: string;
  showReward?: Cell;
  link?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    /** What can be recycled once for the whole server. */
    huishouQuanFu: Table<HuishouQuanFuRow>;
    /** Items that the treasure vault takes back. */
    exchange: Table<ExchangeRow>;
    /** The goals of a trial by activity, day, group and number. */
    master: Table<Table<Table<Table<MasterRow>>>>;
    qiandao: Table<QiandaoRow>;
  }
}

/** Passes without a page of their own. */
const HIDDEN_PASSES = [16501, 16546];
const SINGLE_RECYCLE = 419;
const ARM_RECYCLE = 420;
const DRAW_WITH_KEY = 500297;
const WEEKLY_GROUP = 200;
const EXCHANGE_ATTRIBUTE = 1048;
/** Builds whose welfare window has the sign-in page. */
const SIGN_IN_CLIENTS = [2, 11];

/** The row of a recycling record, when it belongs to an activity and its condition holds. */
const recycleRow = (id: number, activity: number) => {
  const row = cm.huishouQuanFu[id];
  return row?.activityId === activity && Logic.checkCondition(row.condition) ? row : undefined;
};

/** The two boxes of the activity with the `showType` 20004: what opens one, how many of it, a number that isn't read, and what may lie in it. */
const pairedBoxes = setting(201001, lists('|', named('item#count#…#box', numbers())));
/** How often a day each of these two boxes can be opened. */
const boxLimits = setting(201002, numbers());

const BOXES = 2;

/** A box: what it costs, what lies in it, and how often it can be opened today. */
export interface Chest {
  cost: string;
  box: number;
  left: number;
  most: number;
}
export const chests = (): Chest[] =>
  pairedBoxes()
    .slice(0, BOXES)
    .map(([item = 0, count = 0, , box = 0], at) => {
      const most = boxLimits()[at] ?? 0;
      return { cost: `${item}#${count}`, box, most, left: Math.max(0, most - (gd.activity.twoBoxCntData?.[at]?.count ?? 0)) };
    });

/** An offer of the vault that counts against what can be handed in on a day. */
export const isLimited = ({ recycle }: ExchangeRow): boolean => !!recycle;

function vaultExchange(): boolean {
  const left = (gd.activity.limitCount ?? 0) > (gd.activity.dbcount ?? 0);
  const held = rowsOf(cm.exchange).find(row => gd.bag.getCount(splitCosts(row.goods)[0]?.[0] ?? 0, true) > 0);
  if (held && (!isLimited(held) || left)) return true;
  return left && (gd.player.attribute[EXCHANGE_ATTRIBUTE] ?? 0) > 0;
}

function masterTrial(): boolean {
  const id = Logic.getMasterid();
  const points = gd.activity.masterTrial?.[id]?.huoyue ?? 0;
  if (rowsOf(cm.mastershow[id]).some(box => box.value1 <= points && !gd.activity.masterTrialGar?.[box.id])) return true;
  const today = gd.activity.getCurDayBySevenOpenTime(cm.activitys[id]) ?? 0;
  const days = Object.keys(cm.master[id] ?? {}).map(Number);
  return days.some(day => day <= today && gd.activity.getDayMasterTrialInfo(id, day, 1)?.some(task => task.rewardState === Reward.ready));
}

/** A day of the present round that can be signed for, now or later. */
const signInDay = (): boolean =>
  Object.entries(gd.fuli.qiandaoInfoDic).some(
    ([day, state]) => cm.qiandao[day]?.round === gd.fuli.round && (state === DayState.open || state === DayState.missed),
  );

const rows = hints({
  /** The goals of the first seven days. */
  checkSevenAngler: {
    flag: 'sevenAngler',
    off: 0,
    gates: [entered, reset],
    when: () =>
      rowsOf(gd.activity.sevenDayInfo)
        .flatMap(activity => activity?.dayInfoList ?? [])
        .flatMap(day => day?.groupInfo ?? [])
        .flatMap(group => group?.indexInfo ?? [])
        .some(task => task?.rewardState === Reward.ready),
  },
  checkActivitySingle: {
    flag: 'activitySingleArmHint',
    on: [544],
    off: 0,
    tells: 'singleArms',
    gates: [entered, reset],
    when: () => rowsOf(gd.activity.singleLimitArr).some(record => record.status === 1 && recycleRow(record.recycleCfgId, SINGLE_RECYCLE)),
  },
  /** Equipment that the server still takes, and that the player holds. */
  checkActivityRecycle: {
    flag: 'activityArmRecycleHint',
    off: 0,
    gates: [entered, reset],
    when: () =>
      rowsOf(gd.activity.recycleArr).some(({ recycleCfgId, times }) => {
        const row = recycleRow(recycleCfgId, ARM_RECYCLE);
        return !!row && times < row.count && gd.bag.getCount(splitNum(row.showId)[0] ?? 0) > 0;
      }),
  },
  checkKaoshangHint: {
    flag: 'KaoshangHint',
    gates: [entered, reset],
    when: () => Object.keys(gd.activity.KaoshangdDic ?? {}).some(id => !HIDDEN_PASSES.includes(Number(id)) && passReward(Number(id))),
  },
  checkTwoBoxHint: {
    flag: 'twoBoxHint',
    on: [766],
    gates: [reset, () => chests().length > 0],
    when: () => chests().some(({ cost, left }) => left > 0 && covered(cost)),
    raise: 'always',
  },
  checkdabaobkRed: { flag: 'dabaobkred', on: [629, 'DaBaoBaoKuPage'], gates: [open(629)], when: vaultExchange },
  checkMonsterKillHint: { flag: 'monsterKillHint', gates: [], when: masterTrial, raise: 'always' },
  checkFuliQDAngler: {
    flag: 'fuli_qiandao',
    on: [513],
    off: 0,
    gates: [entered, reset],
    when: () => SIGN_IN_CLIENTS.includes(Number(Vars.client)) && (signInDay() || gd.fuli.checkLeiji()),
    raise: 'changed',
  },
  checkFuliRetrieve: {
    flag: 'retrieve',
    on: [604],
    off: 0,
    gates: [entered, open(604, 5), reset],
    when: () => gd.fuli.fuliRetrieveData?.some(entry => entry.leftFindCount !== 0),
    raise: 'changed',
  },
  checkQXMBHint: {
    flag: 'qxmbHint',
    on: ['QunXiongMiBaoPanel'],
    gates: [reset, entered, open(419)],
    when: () => gd.bag.getCount(gd.xunbao.getNeedItemId(DRAW_WITH_KEY) ?? 0, true) > 0,
  },
});

const checks = {
  /** Activities with a hint: 1, by group and activity. One without an entry has sent no goals. */
  activity_groups: {} as Record<number, Record<number, number> | undefined>,
  /** Looks at the goals of a group, or of all. */
  checkActivityAngler(notify = true, group?: number): void {
    if (!entered()) return;
    for (const each of group === undefined ? Object.keys(gd.activity.activitygroups).map(Number) : [group]) {
      const flags = (this.activity_groups[each] ??= {});
      for (const { activityId, goalBean } of rowsOf(gd.activity.activitygroups[each]))
        flags[activityId] = Number(
          goalBean.some(goal => goal.rewardState === Reward.ready) && !!gd.activity.checkIsOpenActivity(activityId),
        );
    }
    if (notify) this.tell('hints');
  },

  actWeeklyHint: false,
  checkWeeklyAngler(): void {
    const before = this.actWeeklyHint;
    this.actWeeklyHint = Object.entries(this.activity_groups[WEEKLY_GROUP] ?? {}).some(
      ([id, flag]) => flag === 1 && cm.activitys[id]?.remind === 1,
    );
    if (this.actWeeklyHint !== before) this.tell('hints');
  },

  /** The treasure hunt has no flag: its windows ask its store when they hear of a change. */
  checkXunBaoCan1(notify = true): void {
    if (notify) this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
