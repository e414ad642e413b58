import { rowsOf } from '../../src/config/cm';
import { splitNum } from '../../src/config/split';
import { cm, gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { samples } from '../game';

const now = (): number => Math.floor(gd.serv.servertime / 1000);

/** The server offers the first gift of an activity for half a day; one was bought. */
function offer(activityId: number): UIData {
  const [gift] = rowsOf(cm.limitgift[activityId]);
  const state = { cfgId: gift!.id, time: now() + 43_200, buyCount: 1, isBuy: 0, timeOut: [], startTime: now() - 60 };
  gd.activity.setLimitGift({ ...state, activityId });
  return new UIData(null, activityId);
}

/** What was paid for the goals of an activity: the first was claimed, the second can be. */
function pay(activityId: number): void {
  const long = Long.createLongFromNumber;
  const goalBean = cm.activitygoals[activityId]!.map(({ goal, type: goalType }, at) => ({
    ...{ goalType, goal, rewardState: [2, 1][at] ?? 0, leftCount: 0, now: long(12_800), total: long(goal) },
  }));
  gd.activity.updateActivity({ groupId: cm.activitys[activityId]!.group, activityList: [{ activityId, goalBean }] });
  Object.assign(gd.recharge, { allChargeState: 128, dayTotalRecharge: 12_800 });
  gd.serv.openDay = 2;
}

const FINDS = ['赤晶', '龙骨', '山君宝箱', '灵羽', '经验丹'].map(
  item => `<font color="#F4C566">青衫不改</font> 寻到 <font color="#FF9A4A">${item}</font>`,
);

Object.assign(samples, {
  403: () => new UIData(),
  408: () => {
    gd.activity.setAIAssistInfo({
      activityId: 4618,
      rechargeList: [{ rechargeId: Number(Object.keys(cm.activityai[4618]!)[0]), time: now() + 200_000 }],
    });
    return new UIData();
  },
  751: () => {
    const cards = splitNum(cm.global[135_332]?.value, '|');
    gd.bag.drawCardShowEff = false;
    gd.activity.huntCardBeans = {
      7: Array.from({ length: 10 }, (_, at) => ({ cfgId: cards[at % 2]!, count: 1, debrisId: cards[at % 2]!, debris: at % 3 })),
    };
    return new UIData(null, 7, 10);
  },
  7150: () => {
    const things = rowsOf(cm.item)
      .slice(20, 60)
      .map(row => row[0]);
    for (const [at, row] of [135_332, 135_331, 135_330, 135_329, 135_328].entries())
      Object.assign(cm.global, { [row]: { value: `${things.slice(8 * at, 8 * at + 3 + at).join('#')}|` } });
    return new UIData();
  },
  418: () => {
    const records = FINDS.map(desc => ({ desc }));
    Object.assign(gd.xunbao, { myRecords: records.slice(2), records: [...records, ...records] });
    return new UIData();
  },
  452: () => {
    gd.player.fsflState = 1;
    clock.after(100, () => gd.store.tell('list'));
    return new UIData();
  },
  458: () => {
    gd.recharge.updateShenLongBox({ money: 268, isOpen: 1 });
    return new UIData();
  },
  481: () => {
    const roleBean = ['青衫不改', '山中人', '一剑霜寒'].map((name, at) => ({
      sid: 12 + at,
      name,
      rid: Long.Zero,
      time: 1_700_000_000 - 86_400 * at,
    }));
    gd.activity.luckKoiRoleList = { 7: roleBean };
    clock.after(100, () => gd.activity.tell('koiWinners'));
    return new UIData(7);
  },
  558: () => {
    pay(17_021);
    return new UIData(17_021);
  },
  582: () => {
    pay(17_021);
    return new UIData(null, 17_021);
  },
  592: () => {
    pay(568_001);
    return new UIData(null, 568_001);
  },
  641: () => {
    pay(500_641);
    gd.activity.setDailyRecharge({ activityId: 500_641, hasReward: 0, day: 2, count: 2, coinCount: 60 });
    return new UIData(null, 500_641);
  },
  3019: () => {
    gd.activity.setMonthCardInfo({
      activityId: 0,
      cardInfoList: [{ cardId: 160, type: 2, expiredTime: now() + 500_000, isDailyReward: false }],
    });
    return new UIData();
  },
  6410: () => {
    pay(550);
    return new UIData();
  },
  484: () => new UIData(500_500),
  491: () => new UIData(cm.activitys[580_001]),
  569: () => new UIData(),
  572: () => new UIData(null, 4613),
  678: () => {
    const giftList = rowsOf(cm.purchase[500_396]).map(({ id: purchaseId }) => ({ purchaseId, startTime: now() - 60 }));
    gd.activity.updateConditionGift([{ activity: 500_396, giftList }]);
    return new UIData(null, 500_396);
  },
  679: () => offer(550_008),
  681: () => offer(550_008),
  722: () => {
    gd.activity.specialActivityBossEndTime = now() + 1200;
    return new UIData();
  },
  745: () => {
    gd.recharge.rebateData = { totalMoney: 300, totalReward: [] };
    gd.serv.createDay = 4;
    return new UIData();
  },
  842: () => {
    Object.assign(gd.recharge, { allChargeState: 6, dayTotalRecharge: 600 });
    return new UIData('6');
  },
  852: () => new UIData(),
  3004: () => new UIData(null, 0, { name: '雪夜觉醒', param: 500_396 }),
  3016: () => new UIData(null, 500_016),
  3017: () => new UIData(null, 500_016),
  3052: () => {
    gd.serv.openDay = 2;
    return new UIData(cm.activitys[500_617]);
  },
  3054: () => offer(500_604),
  3063: () => new UIData(null, 500_501),
  3077: () => offer(570_001),
  3081: () => new UIData(null, 500_502),
});
