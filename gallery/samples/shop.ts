import { gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { StoreModel } from '../../src/net/modules/StoreModel';
import { StoreRadio } from '../../src/shop/store/StorePop';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';

/** Answers at once what a zone would: nothing was bought yet but all of one row. */
export function openStores(): void {
  gd.serv.openDay = 2;
  gd.serv.openTime = gd.serv.servertime - 86_400_000;
  const answer = (storeClassId: number) => {
    const bought = { storeId: 105, dayBuyNum: 3, weekBuyNum: 3, monthBuyNum: 3, lifeBuyNum: 3 };
    const counts = { serverDayBuyNum: 0, serverLifeBuyNum: 0, buyState: 0, isDiscount: 0 };
    gd.store.updateStore({ state: 0, nextFreshTime: 0, storeClassId, storeInfo: [{ ...bought, ...counts }] });
  };
  StoreModel.ins().send2 = type => answer(Number(type));
  answer(20081);
  gd.activity.updateEveryDayGift({
    activityId: 21_000,
    giftBean: [{ cfgId: 1, rewardCount: 1 }],
    tokenBean: [],
    totalCount: 0,
    allReward: 0,
  });
}

const shop =
  (...args: unknown[]) =>
  () => {
    openStores();
    return new UIData(null, ...args);
  };
Object.assign(samples, { 514: shop(), 520: shop(StoreRadio.sc), 644: shop(), 3067: shop() });

for (const [name, tab] of Object.entries({ '520 payments': StoreRadio.cz, '520 packs': StoreRadio.daily }))
  scenes[name] = () => {
    uim.show(520, shop(tab)());
    return () => uim.hide(520);
  };
scenes['546 ladder'] = () => {
  gd.activity.zanZhuData = { level: 2, hasReward: true };
  uim.show(546, new UIData(null, 3));
  return () => uim.hide(546);
};
samples[576] = () => {
  const goal = (goalId: number, isDone: number) => ({ goalId, curCount: isDone ? 99 : 7, isDone });
  const states = [2, 2, 1, 0, 0, 0, 0];
  const fakeVipList = states.map((isReceivePrize, level) => ({
    level,
    isReceivePrize,
    fakeVipGoalBean: [goal(57_600 + level, Number(level < 2))],
  }));
  gd.newFakeVipData.initData({ fakeVipList, hasUseItemCount: 0 });
  return new UIData();
};
samples[614] = () => {
  Object.assign(gd.recharge, { allChargeState: 120, sponorVipData: { 1: 1, 6: 1 } });
  return new UIData();
};
scenes['614 wings'] = () => {
  uim.show(614, Object.assign(samples[614]!(), { args: [1] }));
  return () => uim.hide(614);
};
samples[3055] = () => {
  gd.recharge.firstShowTime = DateUtil.serverNow() / 1000 + 3600;
  return new UIData(null, 0);
};
