import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { splitCosts, splitNum } from '../../config/split';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { activityTimes, cm, gd } from '../../core/live';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';
import type { ButtonFace } from './ButtonFace';

declare module '../../config/cm' {
  interface Cm {
    /** Investments of an activity. */
    activityinvest: Table<Table<{ type: number; overtime: number }>>;
    /** Rewards for paying on consecutive days, by turn. */
    sevenpay: Table<Table<readonly { group: number; type: number; day: number }[]>>;
    qiandaoLeiji: Table<{ id: number; round: number; day: number; reward?: Cell }>;
  }
}

declare module '../../activity/ActivityData' {
  interface ActivityData {
    bFirstThreeDayTouZi?: boolean;
    threeDayTouZiData?: Record<number, (Pick<In<4200>, 'otherReward'> & Partial<In<4200>>) | undefined>;
    wuyouGift?: Record<number, number>;
    juBaoPenHint?: boolean;
    ContractLevel?: number;
    starGiftInfo?: Record<number, In<4199> | undefined>;
    rechargeRewardInfo?: Record<number, number>;
    lianchongData?: Record<number, { turn: number; time?: number } | undefined>;
    lianchongBean?: Record<number, Record<number, PaidDays | undefined> | undefined>;
    LuxuryExchargeDic?: Record<number, { cfgId: number; changeCount: number }[]>;
  }
}

/** Days on which was paid, and which of their rewards were taken. */
interface PaidDays {
  day: number;
  rewardList: number[];
  bigRewardList: number[];
}

/** Whether a page has something to do. */
export type Rule = (row: ActivityRow) => unknown;

export const neverOpened = ({ id }: ActivityRow): boolean => !gd.activity.isFirstOpenLim[id];
const isOpen = (row: ActivityRow | undefined): boolean => activityTimes.checkActivityState(row as ActivityRow);
const isForPlayer = (row: ActivityRow): boolean => isOpen(row) && Logic.checkCondition(row.conditions);
export const goalsMet = ({ group, id }: ActivityRow): boolean => gd.angler.activity_groups[group]?.[id] === 1;

const fund: Rule = ({ id, param3 }) =>
  gd.activity.checkPayTZHintByAid(id, false) || gd.activity.checkPayTZHintByAid(splitNum(param3)[0] ?? 0, false);
const shop: Rule = row => isForPlayer(row) && (neverOpened(row) || gd.activity.checkStoreAngler(row));
const pass: Rule = ({ id }) => gd.activity.checkKaoshangHint(id);

/** The answer of a page whose data is missing: no later page is asked. */
const END = Symbol('end');

/** An investment of three days. */
const investment: Rule = ({ id }) => {
  const entries = rowsOf(cm.activityinvest[id]);
  if (!entries.length) return END;
  const state = (type: number, overtime: number) => Number(gd.activity.getThreeDayGetState(id, type, overtime));
  if (entries.some(({ type, overtime }) => state(type, overtime) === 1) || gd.activity.bFirstThreeDayTouZi) return true;
  return gd.activity.threeDayTouZiData?.[id]?.otherReward === 0 && entries.every(({ type }) => state(type, 1) !== 0);
};

/** Pages that are asked first, by the kind of page. */
const FIRST: Readonly<Record<number, Rule>> = {
  1: shop,
  50: shop,
  138: fund,
  139: fund,
  155: row => activityTimes.mergeRedEquipTime(row) === 2,
  165: pass,
  175: pass,
  406: ({ id }) => gd.activity.checkDailyDialHint(id),
  2001: ({ id }) => gd.activity.wuyouGift?.[id] !== 1 && gd.activity.checkIsOpenActivity(id),
  19995: () => gd.angler.checkSMRed(false),
  30007: () => gd.angler.monsterKillHint,
  30009: investment,
  35029: ({ id }) => gd.angler.rechangeOpHint[id],
  35033: ({ id }) => gd.activity.checklineTaskHint(id),
  100019: row => gd.activity.checkFashionDialRed(row),
  100020: row => neverOpened(row) || gd.activity.juBaoPenHint,
};
const MONTH_CARD = 35_030;

/** Server naming: a reward for what was paid waits, or the player may name the server. */
const naming: Rule = ({ param }) => {
  const { zaraGuanmingInfo: name, zaraGuanmingMoneyInfo: paid, zaraGuanmRewards: taken = {} } = gd.activity;
  if (!name || !paid) return END;
  const [, first = Number.POSITIVE_INFINITY, , second = Number.POSITIVE_INFINITY] = splitNum(param);
  const waits = (amount: number) => paid.totalRecharge >= amount && !taken[amount];
  return waits(first) || waits(second) || (name.statue === 0 && String(name.rid) === String(gd.player.uid));
};

/** Paying on consecutive days. */
export const consecutive: Rule = ({ id }) => {
  const { lianchongData, lianchongBean } = gd.activity;
  const rewards = rowsOf(cm.sevenpay[lianchongData?.[id]?.turn ?? -1]).flat();
  return rewards.some(({ group, type, day }) => {
    const paid = lianchongBean?.[id]?.[group];
    return !!paid && paid.day >= day && !(type === 1 ? paid.rewardList : paid.bigRewardList).includes(day);
  });
};

export const luxury: Rule = ({ id }) =>
  (gd.activity.LuxuryExchargeDic?.[id] ?? []).some(({ cfgId, changeCount }) => {
    const row = cm.change[cfgId];
    if (!row || !Logic.checkCondition(row.showConditions)) return false;
    const covered = splitCosts(row.costid).every(([item, count]) => gd.bag.getCount(item, true) >= count);
    return covered && changeCount < (row.all ?? row.limit ?? 0) && !gd.activity.luxuryExchangeHideHint(String(row.red ?? ''), id);
  });

/** After some rules the page isn't asked for its reminder as well. */
interface Asked {
  rule: Rule;
  alone?: true;
}
const alone = (rule: Rule): Asked => ({ rule, alone: true });

const egg: Rule = row => gd.angler.checkEggRed(row);
export const hunt: Rule = ({ id }) => gd.xunbao.checkXunBaoHint(id) || gd.xunbao.checkXunBaoCostHint(id);
export const hunt2: Rule = row => gd.xunbao.checkXunBaoHint(row.id) || gd.angler.checkXunBaoCostHint1(row.id) || goalsMet(row);

type Kinds = Readonly<Record<number, Asked>>;
const byActivity = (kinds: Kinds) => (row: ActivityRow) => kinds[row.activityType ?? 0];
const byPage = (kinds: Kinds) => (row: ActivityRow) => kinds[row.showType];

/** Open pages by the kind of their activity or by their own kind: the first rule that knows the row counts. */
const RULES: readonly ((row: ActivityRow) => Asked | undefined)[] = [
  byPage({
    410: alone(row => neverOpened(row) && gd.activity.checkStoreSellOut(row)),
    422: alone(row => neverOpened(row) && gd.activity.ContractLevel !== 3),
  }),
  byActivity({ 20: alone(row => neverOpened(row) && gd.activity.checkLianzhi(row)) }),
  byPage({
    160: alone(({ id }) => gd.activity.checkMergeServerHint(id)),
    161: alone(row => (neverOpened(row) ? gd.activity.RechargeIsOver(row.id) === false : goalsMet(row))),
    171: alone(() => gd.activity.checkOneRechargeHint()),
  }),
  byActivity({
    117: alone(() => {
      const row = cm.activitys[17021];
      return !!row && Logic.checkCondition(row.conditions) && gd.activity.checkYhRewardBean(17021);
    }),
  }),
  byPage({
    162: alone(({ id }) => gd.activity.checkMilingHint(id)),
    10102: alone(({ param2 }) => gd.activity.checkMilingHint(Number(param2))),
    20000: alone(({ id }) => gd.activity.checkSurGIftHint(id)),
    21000: alone(({ id }) => gd.activity.checkSurGIftHint(id) || gd.activity.rechargeRewardHint()),
    30008: alone(row => {
      const gift = gd.activity.starGiftInfo?.[row.id];
      return neverOpened(row) && !!gift && !gift.luckStar;
    }),
    30010: alone(({ id }) => gd.activity.checkDailyRecharge(id)),
    35025: alone(({ id }) => gd.activity.checkMilingHint1(id)),
    100005: alone(({ id }) => gd.activity.checkEggHint(id)),
  }),
  byActivity({ 29: alone(neverOpened), 509: { rule: neverOpened } }),
  byPage({
    508: alone(neverOpened),
    18: { rule: naming },
    19: { rule: naming },
    46: { rule: ({ id }) => gd.recharge.checkShowHint(id) },
    51: { rule: goalsMet },
    88: { rule: row => gd.activity.checkExchangeStoreHint(row) },
    167: { rule: hunt2 },
    172: { rule: hunt },
    173: { rule: hunt },
    174: { rule: hunt },
    312: { rule: row => gd.activity.checkExchangeStoreHint(row) },
    467: { rule: row => neverOpened(row) || (gd.activity.rechargeRewardInfo?.[row.id] ?? 0) > 0 },
    1671: { rule: hunt2 },
    1751: { rule: row => gd.angler.checkChaoZHijjHint(row) },
    2002: { rule: () => gd.angler.baoJiGiftBtnHint },
    2003: alone(({ id }) => gd.angler.shenzhuangzlHint[id]),
    19829: alone(row => gd.activity.checkBossFuli2Hint(row)),
    19834: { rule: neverOpened },
    21001: { rule: goalsMet },
    27000: { rule: () => gd.activity.checksdbxHint(150001) },
    27001: { rule: ({ id }) => gd.activity.checkNewCardHint(id) },
    29000: { rule: ({ param }) => gd.boss.getWlszHint(Number(param)) },
    30003: { rule: row => gd.activity.checkHuntCardHint(row) },
    30005: { rule: row => gd.activity.checkxlzlHint(row) },
    35009: { rule: row => gd.angler.checkNiuDanHint(row) },
    35017: { rule: row => gd.activity.checkEveryDayLimitHint(row) },
    35031: { rule: row => gd.angler.checkGuanMingHint(row) },
    35032: { rule: ({ id }) => gd.angler.checkActivityTreeGoalHint(id) },
    36000: { rule: ({ id }) => gd.angler.newPrizeWheelRed(id) },
    100006: { rule: ({ id }) => gd.activity.luckyRedCheck(id) },
    100007: { rule: egg },
    100008: { rule: consecutive },
    100012: { rule: egg },
    200008: { rule: ({ id }) => gd.angler.levelGiftHints[id] },
    200009: { rule: ({ id }) => gd.angler.packGiftHints[id] },
    1000070: { rule: egg },
  }),
  byActivity({ 311: { rule: luxury }, 35023: { rule: ({ id }) => gd.activity.checkWishTreeHint(id) } }),
];

/** The rule of a row. */
function ruleOf(row: ActivityRow): Asked | undefined {
  for (const find of RULES) {
    const asked = find(row);
    if (asked) return asked;
  }
  return undefined;
}

const SEVEN_DAYS = 21;
const FIRST_HUB = 1;
const FIRST_CHARGE = 5;
const DAILY_PAY = 71;
const BOUGHT_FUNDS = [137, 176];

/** Marks of weapons, and the secret shop, belong to the first hub. */
function firstHub(): boolean {
  const { activitySingleArmHint, activityArmRecycleHint } = gd.angler;
  const shopId = gd.store.sm_storeData1?.activityId ?? 0;
  return !!activitySingleArmHint || !!activityArmRecycleHint || (cm.activitys[shopId]?.group === FIRST_HUB && gd.angler.checkSMRed(false));
}

/** The pages that are asked whatever their goals say. */
function firstPass(rows: readonly ActivityRow[]): unknown {
  for (const row of rows) {
    if (row.showType === MONTH_CARD) {
      if (neverOpened(row)) return gd.angler.checkMonthCardHint2(row.id);
      if (gd.angler.MonthCardHint) return true;
    }
    const answer = FIRST[row.showType]?.(row);
    if (answer) return answer;
  }
  return false;
}

/** The pages that have goals. */
function secondPass(group: number): boolean {
  if (group === FIRST_CHARGE && gd.angler.day_pay && isOpen(cm.activitys[DAILY_PAY])) return true;
  for (const id of Object.keys(gd.angler.activity_groups[group] ?? {})) {
    const row = cm.activitys[id];
    if (!row) continue;
    if (BOUGHT_FUNDS.includes(row.showType) && gd.activity.payTZHasBought.includes(row.id)) {
      if (isOpen(row) && gd.activity.checkPayTZHintByAid(row.id, true)) return true;
      continue;
    }
    if (!isForPlayer(row)) continue;
    const asked = ruleOf(row);
    const answer = asked?.rule(row);
    if (answer === END) return false;
    if (answer || (!asked?.alone && row.remind === 1 && goalsMet(row))) return true;
  }
  return false;
}

/**
 * Whether the activities of a group have something to do. The button of a group that has closed goes, and gets no answer.
 */
export function checkAcitvityAngler(
  group: number,
  button?: ButtonFace & { btnMsg?: { id: number } },
  removeWhenClosed = true,
): boolean | undefined {
  if (button && removeWhenClosed && gd.activity.checkActivityGroupOpen(group) === false) {
    GameEventCenter.dispatch(GameEvent.REMOVE_BUTTON, button.btnMsg?.id);
    return undefined;
  }
  const answer = groupHint(group);
  if (button && !button.disposed) button.showAnglerVisible(answer);
  return answer;
}

function groupHint(group: number): boolean {
  if (group === SEVEN_DAYS) return !!gd.angler.sevenAngler;
  if (group === FIRST_HUB && firstHub()) return true;
  const first = firstPass(rowsOf(cm.activitys).filter(row => row.group === group));
  return first === END ? false : !!first || secondPass(group);
}

/** One activity's own flag, while it runs. */
export function checkTimelimitstage(activityId: number, button?: ButtonFace): boolean {
  const row = cm.activitys[activityId];
  const answer = !!row && activityTimes.checkActivityState(row, false) && goalsMet(row);
  button?.showAnglerVisible(answer);
  return answer;
}

/** The next reward for days on which the player signed in. */
export function checkFulisigshow(): boolean {
  const next = rowsOf(cm.qiandaoLeiji).find(({ id }) => !gd.fuli.getGiftList.includes(id));
  return !!next && next.day <= gd.fuli.qiandaoDay;
}

/** The daily sign-in, or its next reward. */
export function checkFulisignHint(button?: ButtonFace): boolean {
  const waits = Object.entries(gd.fuli.qiandaoInfoDic).some(([day, state]) => state === 2 || (state === 1 && !!cm.qiandao[day]));
  const answer = waits || checkFulisigshow();
  button?.showAnglerVisible(answer);
  return answer;
}
