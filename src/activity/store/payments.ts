import { type Cell, entriesOf, rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { lists, named, number, setting, texts } from '../../config/setting';
import { splitNum } from '../../config/split';
import { firstChargeWindow, freeMoney, gained, superVipWindow } from '../../core/doors';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { activityTimes, cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import { js_gameVars, Vars, zara } from '../../core/settings';
import { ActivityModel } from '../../net/modules/ActivityModel';
import type { In } from '../../net/records';
import { turns } from '../../ui/turns';
import { leftOf, type PurchaseRow } from '../../util/conditions/purchase';
import { Logic } from '../../util/Logic';
import type { RechargeData } from '../RechargeData';

declare module '../../util/conditions/purchase' {
  interface ViptiredRow {
    money?: number;
    tabs?: Cell;
  }
  interface PurchaseRow {
    /** The pack is listed while these conditions hold. Activities of the kinds 461 and 4613 to 4616, and window 3052, list only packs with some. */
    show?: Cell;
  }
}

/** Buttons of the home screen. */
const Button = { firstCharge: 17, firstPurchase: 1025, after: [24, 109] } as const;
const Activity = { daily: 2004, accumulated: 1_010_101, paymentKind: 129, paymentGroup: 5 } as const;
/** The activity whose packs are the first direct purchase, one a day. */
const firstPacks = setting(32105, number());
/** Platforms on which that is another activity, which has no pack for the first day. */
const packsElsewhere = setting(32106, named('platform#platform…&activity', lists('&', texts())));
/** Where only those are offered payments above 648 yuan who have paid five times, or 800 yuan in all. */
const carefulChannels = setting(421001, named('channel#channel…', texts()));
const LARGE = 648;
/** Platforms that invite players to their service once they have paid enough. */
const INVITING = ['12', '34'];

const byId = <One extends { cfgId: number }>(list: readonly (One | null)[]): Record<number, One> =>
  Object.fromEntries(present(list).map(one => [one.cfgId, one]));

/** Platforms whose first packs are those of another activity. */
const buysElsewhere = (): boolean => !!packsElsewhere()[0]?.includes(String(Vars.platform));

/** The activity in which the first packs are bought directly. */
const firstPurchase = (): ActivityRow | undefined => cm.activitys[buysElsewhere() ? Number(packsElsewhere()[1]) : firstPacks()];

/** Asks for the goals of payments that the new sum may have reached, up to the first that waits already. */
function askForPaymentGoals(): void {
  for (const [id, flag] of Object.entries(gd.angler.activity_groups[Activity.paymentGroup] ?? {})) {
    const row = cm.activitys[id];
    if (row?.activityType !== Activity.paymentKind || !activityTimes.checkActivityState(row) || !Logic.checkCondition(row.conditions))
      continue;
    if (flag) return;
    const goal = cm.activitygoals[id]?.[0];
    if (goal && gd.activity.getActivityBean(goal.id, goal.goal, goal.type)?.rewardState === Reward.none)
      ActivityModel.ins().send3(row.group);
  }
}

/** What the server says of payments and of what they brought. */
export const payments = {
  buysElsewhere,
  /** The packs that are bought first, in their order. */
  firstPacks: (): PurchaseRow[] => rowsOf(cm.purchase[firstPurchase()?.id ?? '']),

  setRechargeIds({ cfgId, first, rounds }: In<39002>): void {
    Object.assign(this, { rechargeIds: cfgId, firstRechargeIds: first, rechargeRound: rounds });
    this.maxRechargeId = Math.max(this.maxRechargeId, ...cfgId);
    this.tell('tiers');
    gd.angler.immediatelyCheck('checkRechargeRewardHint');
  },

  setOldFirstCharge(list: In<39004>): void {
    const steps = present(list);
    for (const { rechargeId, state } of steps) this.oldFirstChargeRewards[rechargeId] = state;
    if (steps.every(({ state }) => state === Reward.taken)) this.oldFirstTotalGetBol = 1;
    this.tell('oldFirstCharge');
  },

  /** The steps of the first charge. Their buttons go once everything is claimed. */
  setFirstCharge(list: In<39019>): void {
    const steps = present(list);
    this.firstChargeRewards = [];
    for (const { curPos, rewardType } of steps) this.firstChargeRewards[curPos] = rewardType;
    this.firstChargeState = this.firstChargeRewards[1] ?? 0;
    this.firstChargeBol = 1 in this.firstChargeRewards && this.firstChargeState < 3;
    this.firstTotalGetBol = Number(steps.every(({ rewardType }) => rewardType === Reward.taken));
    if (this.firstChargeState && this.firstChargeBol)
      for (const button of Button.after) GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, button);
    this.tell('firstChargeTaken');
    if (!this.firstTotalGetBol) return;
    this.showRechargeTips({ id: Button.firstCharge, type: 2 });
    GameEventCenter.dispatch(GameEvent.REMOVE_BUTTON, Button.firstCharge);
  },

  /** What was paid today and in all. */
  setDayPayInfo(record: In<39006>): void {
    const before = this.realTatalRecharge;
    const changed = this.dayTotalRecharge !== record.dayTotalRecharge;
    const { dayTotalRecharge, dayRealTotalRecharge, rechargeGold, turn: dayPayTurn } = record;
    Object.assign(this, { dayTotalRecharge, dayRealTotalRecharge, rechargeGold, dayPayTurn });
    this.allChargeState = record.lifeTotalRecharge;
    this.realTatalRecharge = record.realLifeTotalRecharge;
    this.dayPayRewards = Object.fromEntries(present(record.infos).map(step => [step.sequence, step]));
    this.tellFreeMoney();
    this.inviteToSuperVip(before);
    gd.angler.check('checkSponsorVipHint', 'checkSponsorVipHint2');
    this.tell('payments', record);
    this.tell('paid');
    if (changed) askForPaymentGoals();
  },

  /** Money that came without a payment is told, as long as today's goals are not all reached. */
  tellFreeMoney(): void {
    this.setNeedMoney();
    const last = this.needMoney?.at(-1) ?? 0;
    const worthTelling = this.dayTotalRecharge / 100 < last && this.rechargeGold > 0 && !firstChargeWindow.window;
    const tell = (money: number) => worthTelling && !js_gameVars.WXGS && turns.offer(freeMoney, () => freeMoney.open(String(money)));
    if (!this.freeMoney) return void tell(this.rechargeGold / 100);
    if (--this.freeMsgCnt > 0) return;
    const [points = 0, count = 0] = splitNum(this.freeMoney);
    if (points && count) tell((points / 100) * count);
    this.freeMoney = '';
  },

  inviteToSuperVip(before: number): void {
    if (!INVITING.includes(String(Vars.platform))) return;
    const channel = gd.activity.getSuperDataByQuDao(Number(Vars.$channel));
    const needed = Number(zara.superVipSetting?.recharge ?? channel?.money ?? 0);
    if (needed && before < needed && this.realTatalRecharge >= needed) turns.offer(superVipWindow, () => superVipWindow.open());
  },

  updataPurchaseInfo(list: In<39011>): void {
    this.PurchaseInfo = byId(list);
    this.tell('purchases', list);
    gd.angler.redraw();
    this.newFirstzhigou = Number(!!firstPurchase() && this.firstPacks().every(({ id }) => !!this.PurchaseInfo[id]?.hasDrawCount));
    if (this.newFirstzhigou) GameEventCenter.dispatch(GameEvent.REMOVE_BUTTON, Button.firstPurchase);
    gd.angler.checklhzgAngler(true);
  },

  updatavipfuliInfo(list: In<39015>): void {
    Object.assign(this.vipfuliInfo, byId(list));
    this.tell('packs');
  },

  updataPersonalTailorInfo({ actId, optionRechargeInfoList }: In<39017>): void {
    Object.assign((this.personalTailorInfo[actId] ??= {}), byId(optionRechargeInfoList));
  },

  updateSponorVip(list: In<39026>): void {
    for (const id of list) this.sponorVipData[id] = id;
    gd.angler.checkSponsorVipHint();
    gd.angler.checkSponsorVipHint2();
    this.tell('paid');
  },

  updateRebateInfo({ totalMoney, totalReward }: In<39028>): void {
    this.rebateData = { totalMoney, totalReward: present(totalReward) };
    gd.angler.checkFanliHint();
    this.tell('rebate');
  },

  updateRechargeVip({ money, rewardList }: In<39029>): void {
    this.vipTiredTotal = money;
    for (const level of rewardList) this.vipRewards[level] = 1;
    this.checkNowVipTired();
    this.tell('nobles');
  },

  updateVipTurnInfo({ count, turn, cfgIdList, recharge }: In<39031>): void {
    Object.assign(this, { vipHuntCount: count, vipHuntTurn: turn, vipHuntRewards: cfgIdList, vipHuntMoney: recharge });
    gd.angler.immediatelyCheck('checkVipTurnHint');
    this.tell('wheel');
  },
  updateVipTurnResult(result: In<39033>): void {
    this.tell('wheelResult', result);
  },

  updateShenLongBox({ money, isOpen }: In<39035>): void {
    this.shenlongMoney = money;
    this.shenlongOpen = isOpen === 1;
    gd.angler.immediatelyCheck('checShenLongHint', 'checkShengJianGMHint');
    this.tell('chest');
  },
  showShenLongBoxReward(list: In<39037>): void {
    gained.open(list, 891);
  },

  updateAllRechargeReward(state: In<39039>): void {
    this.allRechargeReward = state;
    this.tell('rewards');
    gd.angler.immediatelyCheck('checkRechargeRewardHint');
  },

  showRechargeTips(tip: { id: number; type: number }): void {
    this.tell('tip', tip);
  },

  /** The sums that today's goals ask for. */
  setNeedMoney(): void {
    const goals = (cm.activitygoals[Activity.daily] ?? []).filter(({ showcondition }) => Logic.checkCondition(showcondition));
    this.needMoney = goals.map(({ goal }) => (cm.goals[goal]?.count ?? 0) / 100);
  },

  checkDayPayState(): boolean {
    return rowsOf(this.dayPayRewards).some(({ state }) => state === Reward.ready);
  },

  /** Whether a page of packs that the player hasn't seen today still sells one. */
  checkShowHint(activityId: number): boolean {
    if (gd.activity.isFirstOpenLim[activityId]) return false;
    return rowsOf(cm.purchase[activityId]).some(pack => Logic.checkCondition(pack.show) && leftOf(pack) > 0);
  },

  checkSponorEnd(type: number): boolean {
    return rowsOf(cm.sponsorVip).every(row => row.type !== type || row.id in this.sponorVipData);
  },

  /** The step that was reached of the rewards for all payments. */
  getNowRebate(): { nowIndex: number; last: number; nowCfg?: { tired: number } } {
    const steps = entriesOf(cm.forlifeRebate);
    const [key, nowCfg] = steps.findLast(([, { tired }]) => tired <= (this.rebateData?.totalMoney ?? 0)) ?? [];
    return { nowIndex: Number(key ?? 0), last: steps.at(-1)?.[1].tired ?? 0, nowCfg };
  },

  checkNowVipTired(): void {
    this.reachVipTired();
    gd.angler.immediatelyCheck('checkVipTiredHint');
  },
  /** The tier that the payments reach. Tiers can ask for a level, and the payments are told before the player's own. */
  reachVipTired(): void {
    const reached = entriesOf(cm.viptired).filter(([, { tabs, money = 0 }]) => Logic.checkCondition(tabs) && money <= this.vipTiredTotal);
    this.curRechargeVip = Math.max(this.curRechargeVip, Number(reached.at(-1)?.[0] ?? 0));
  },
  checkVipTiredHint(): boolean {
    this.reachVipTired();
    return entriesOf(cm.viptired).some(
      ([level, { tabs }]) => Logic.checkCondition(tabs) && Number(level) <= this.curRechargeVip && !this.checkVipRewardByLv(Number(level)),
    );
  },
  checkVipRewardByLv(level: number): boolean {
    return this.vipRewards[level] === 1;
  },

  /** On some channels large payments are offered only to those who have paid before. */
  bShowBigPurchase(row: { rmb?: number } | undefined): boolean {
    if (!row) return false;
    if (!carefulChannels().includes(String(Vars.$channel))) return true;
    return (row.rmb ?? 0) <= LARGE || this.RechargeCnt >= 5 || this.realTatalRecharge >= 800;
  },

  /** What the finished turns of the accumulated payments have used up. */
  getHisCountByTurn(): number {
    const goals = [...(cm.activitygoals[Activity.accumulated] ?? [])];
    const open = goals.find(({ id, goal, type }) => gd.activity.getActivityBeanState(id, goal, type) !== 2)?.turn ?? 0;
    const lasts = new Map<number, number>();
    for (const { turn = 0, goalShow } of goals.sort((one, other) => (one.index ?? 0) - (other.index ?? 0)))
      if (turn >= 1 && turn < open) lasts.set(turn, Number(goalShow));
    return [...lasts.values()].reduce((sum, used) => sum + used, 0);
  },
} satisfies ThisType<RechargeData>;
