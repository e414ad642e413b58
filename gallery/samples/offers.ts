import { drawnCardResult, koiWinners, paymentRewards, singlePayment } from '../../src/activity/doors';
import { rowsOf } from '../../src/config/cm';
import { splitNum } from '../../src/config/split';
import {
  byButton,
  drawnCards,
  freeMoney,
  limitedGift,
  ofActivity,
  privilegeGifts,
  realmGift,
  soulGifts,
  superGift,
} from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { letTell } from '../../src/data/letTell';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { excuses, samples } from '../game';

const now = (): number => Math.floor(gd.serv.servertime / 1000);

/** The server offers the first gift of an activity for half a day; one was bought. */
function offer(activityId: number): void {
  const [gift] = rowsOf(cm.limitgift[activityId]);
  const state = { cfgId: gift!.id, time: now() + 43_200, buyCount: 1, isBuy: 0, timeOut: [], startTime: now() - 60 };
  gd.activity.setLimitGift({ ...state, activityId });
}
const about = (window: number, activity: number) => uim.show(window, ofActivity.tell(null, activity));

/** What was paid for the goals of an activity: the first was claimed, the second can be. */
function pay(activityId: number): void {
  const long = Long.createLongFromNumber;
  const goalBean = cm.activitygoals[activityId]!.map(({ goal, type: goalType }, at) => ({
    goalType,
    goal,
    rewardState: [2, 1][at] ?? 0,
    leftCount: 0,
    now: long(12_800),
    total: long(goal),
  }));
  gd.activity.updateActivity({ groupId: cm.activitys[activityId]!.group, activityList: [{ activityId, goalBean }] });
  Object.assign(gd.recharge, { allChargeState: 128, dayTotalRecharge: 12_800 });
  gd.serv.openDay = 2;
}

const FINDS = ['赤晶', '龙骨', '山君宝箱', '灵羽', '经验丹'].map(
  item => `<font color="#F4C566">青衫不改</font> 寻到 <font color="#FF9A4A">${item}</font>`,
);

Object.assign(samples, {
  408: () => {
    gd.activity.setAIAssistInfo({
      activityId: 4618,
      rechargeList: [{ rechargeId: Number(Object.keys(cm.activityai[4618]!)[0]), time: now() + 200_000 }],
    });
  },
  751: () => {
    const cards = splitNum(cm.global[135_332]?.value, '|');
    gd.bag.drawCardShowEff = false;
    gd.activity.huntCardBeans = {
      7: Array.from({ length: 10 }, (_, at) => ({ cfgId: cards[at % 2]!, count: 1, debrisId: cards[at % 2]!, debris: at % 3 })),
    };
    drawnCardResult.open(null, 7, 10);
  },
  7150: () => {
    const things = rowsOf(cm.item)
      .slice(20, 60)
      .map(row => row[0]);
    for (const [at, row] of [135_332, 135_331, 135_330, 135_329, 135_328].entries())
      Object.assign(cm.global, { [row]: { value: `${things.slice(8 * at, 8 * at + 3 + at).join('#')}|` } });
  },
  418: () => {
    const records = FINDS.map(desc => ({ desc }));
    Object.assign(gd.xunbao, { myRecords: records.slice(2), records: [...records, ...records] });
    drawnCards.open();
  },
  452: () => {
    gd.player.fsflState = 1;
    clock.after(100, () => letTell(gd.store, 'list'));
  },
  458: () => {
    gd.recharge.updateShenLongBox({ money: 268, isOpen: 1 });
  },
  481: () => {
    const roleBean = ['青衫不改', '山中人', '一剑霜寒'].map((name, at) => ({
      sid: 12 + at,
      name,
      rid: Long.Zero,
      time: 1_700_000_000 - 86_400 * at,
    }));
    gd.activity.luckKoiRoleList = { 7: roleBean };
    clock.after(100, () => letTell(gd.activity, 'koiWinners'));
    koiWinners.open(7);
  },
  558: () => {
    pay(17_021);
    paymentRewards.open(17_021);
  },
  582: () => {
    pay(17_021);
    singlePayment.open(null, 17_021);
  },
  592: () => {
    pay(568_001);
    superGift.open(null, 568_001);
  },
  641: () => {
    pay(500_641);
    gd.activity.setDailyRecharge({ activityId: 500_641, hasReward: 0, day: 2, count: 2, coinCount: 60 });
    about(641, 500_641);
  },
  3019: () => {
    gd.activity.setMonthCardInfo({
      activityId: 0,
      cardInfoList: [{ cardId: 160, type: 2, expiredTime: now() + 500_000, isDailyReward: false }],
    });
  },
  6410: () => {
    pay(550);
  },
  484: () => privilegeGifts.open(500_500),
  491: () => realmGift.open(cm.activitys[580_001]),
  572: () => about(572, 4613),
  678: () => {
    const giftList = rowsOf(cm.purchase[500_396]).map(({ id: purchaseId }) => ({ purchaseId, startTime: now() - 60 }));
    gd.activity.updateConditionGift([{ activity: 500_396, giftList }]);
    limitedGift.open(null, 500_396);
  },
  722: () => {
    gd.activity.specialActivityBossEndTime = now() + 1200;
  },
  745: () => {
    gd.recharge.rebateData = { totalMoney: 300, totalReward: [] };
    gd.serv.createDay = 4;
  },
  842: () => {
    Object.assign(gd.recharge, { allChargeState: 6, dayTotalRecharge: 600 });
    freeMoney.open('6');
  },
  3004: () => uim.show(3004, byButton.tell(null, 0, { id: 0, name: '雪夜觉醒', param: 500_396 })),
  3016: () => about(3016, 500_016),
  3017: () => about(3017, 500_016),
  3052: () => {
    gd.serv.openDay = 2;
    soulGifts.open(cm.activitys[500_617]);
  },
  3063: () => about(3063, 500_501),
  3081: () => about(3081, 500_502),
});
for (const [window, activity] of [
  [679, 550_008],
  [681, 550_008],
  [3054, 500_604],
  [3077, 570_001],
] as const)
  samples[window] = () => {
    offer(activity);
    about(window, activity);
  };
excuses[3081] = { 'are both lit': 'two equal offers, of which one is chosen' };
