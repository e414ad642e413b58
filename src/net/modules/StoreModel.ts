import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

/** How often a row was bought, by the role and by the whole server. */
const StoreInfoBean = rec({
  storeId: 'v',
  dayBuyNum: 'v',
  weekBuyNum: 'v',
  lifeBuyNum: 'v',
  monthBuyNum: 'v',
  serverDayBuyNum: 'v',
  serverLifeBuyNum: 'v',
  buyState: 'v',
  isDiscount: 'v',
});

/** Shops: their rows, what was bought and refreshes. The requests 1 to 7 are ours. */
export const StoreModel = defineModel('StoreModel', 16, {
  in: {
    16003: { state: 'v', nextFreshTime: 'v', storeClassId: 'v', storeInfo: list(StoreInfoBean) }, // a store: `storeClassId` is the `sellId` of its rows, `nextFreshTime` in seconds
    16004: opt(StoreInfoBean), // a row was bought: how often so far
    16006: { storeId: 'v', maxCount: 'v', dayCount: 'v' },
    16010: opt({ storeId: 'v', price: 'v' }),
    16012: list({ storeId: 'v', price: 'v' }),
    16014: { hasRefreshTimes: 'v', refreshTimesLimit: 'v' },
  },
  out: {
    1: ['v', 'v', 'v'], // buys: store row id, count, -
    2: ['v'], // asks for a store: its `sellId`
    5: ['v'], // store row id
    7: ['v', 'v'], // 0 for nothing or 1 paid, store type
    15: [],
  },
});
