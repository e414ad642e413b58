/*
 * Fills the shop, sponsor and recharge data and opens their windows. The store asks for its goods
 * through StoreModel, so its sender is replaced by a function that feeds the answer straight into
 * gd.store. That has to happen before the store opens.
 */
import { firstChargeTier, hubPage, sponsors, store } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { StoreModel } from '../../src/net/modules/StoreModel';
import { StoreRadio } from '../../src/shop/store/StorePop';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';

/** Answers at once what a zone would: nothing was bought yet but all of one row. */
export function openStores(): void {
  gd.serv.openDay = 2;
  // One day in milliseconds before the server time, which fits the second open day above.
  gd.serv.openTime = gd.serv.servertime - 86_400_000;
  const answer = (storeClassId: number) => {
    const bought = { storeId: 105, dayBuyNum: 3, weekBuyNum: 3, monthBuyNum: 3, lifeBuyNum: 3 };
    const counts = { serverDayBuyNum: 0, serverLifeBuyNum: 0, buyState: 0, isDiscount: 0 };
    gd.store.updateStore({ state: 0, nextFreshTime: 0, storeClassId, storeInfo: [{ ...bought, ...counts }] });
  };
  // Replaces the sender on the shared instance. The answer arrives within the same call, and the
  // replacement stays after the sample ends.
  StoreModel.ins().send2 = type => answer(Number(type));
  // Class 20081 is filled right away, without waiting to be asked.
  answer(20081);
  gd.activity.updateEveryDayGift({
    activityId: 21_000,
    giftBean: [{ cfgId: 1, rewardCount: 1 }],
    tokenBean: [],
    totalCount: 0,
    allReward: 0,
  });
}

const shop = (tab: number) => () => {
  openStores();
  return store.open(null, tab);
};
Object.assign(samples, { 514: openStores, 520: shop(StoreRadio.sc), 644: openStores, 3067: openStores });

for (const [name, tab] of Object.entries({ '520 payments': StoreRadio.cz, '520 packs': StoreRadio.daily })) scenes[name] = shop(tab);
scenes['546 ladder'] = () => {
  gd.activity.zanZhuData = { level: 2, hasReward: true };
  sponsors.open(null, 3);
};
samples[576] = () => {
  // A finished goal counts 99 and an open one 7. Only levels 0 and 1 are finished, because
  // Number(level < 2) turns the test into 1 or 0.
  const goal = (goalId: number, isDone: number) => ({ goalId, curCount: isDone ? 99 : 7, isDone });
  const states = [2, 2, 1, 0, 0, 0, 0];
  const fakeVipList = states.map((isReceivePrize, level) => ({
    level,
    isReceivePrize,
    fakeVipGoalBean: [goal(57_600 + level, Number(level < 2))],
  }));
  gd.newFakeVipData.initData({ fakeVipList, hasUseItemCount: 0 });
};
samples[614] = () => {
  Object.assign(gd.recharge, { allChargeState: 120, sponorVipData: { 1: 1, 6: 1 } });
};
scenes['614 wings'] = () => {
  // The recharge data comes from the plain sample, so it has to run before the window opens on tab
  // 1.
  samples[614]!();
  uim.show(614, hubPage.tell(undefined, 1));
};
samples[3055] = () => {
  gd.recharge.firstShowTime = DateUtil.serverNow() / 1000 + 3600;
  firstChargeTier.open(null, 0);
};
