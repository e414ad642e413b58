import { packs } from '../../../core/doors';
import { feature } from '../../../core/features';
import { countedGifts, packOffers } from '../../doors';
import { pageWindow } from '../pageWindow';
import { ActivityXiangMoPop, ActivityXiangMoPop2 } from './ActivityXiangMoPop';
import { ActivityDirectPurchase2 } from './boxes/ActivityDirectPurchase2';
import { ZeroPurchase } from './boxes/ZeroPurchase';
import { ActivityDirectPurchase } from './direct/ActivityDirectPurchase';
import { ActivityDirectPurchase3 } from './direct/ActivityDirectPurchase3';
import { ActivityDirectPurchase5 } from './direct/ActivityDirectPurchase5';
import { ActivityDirectPurchase7 } from './direct/ActivityDirectPurchase7';
import { ActivityDirectPurchase8, ActivityDirectPurchase9 } from './direct/ActivityDirectPurchase8';
import { ActivityDirectPurchase10 } from './direct/ActivityDirectPurchase10';
import { ActivityDirectPurchase11 } from './direct/ActivityDirectPurchase11';
import { ActivityDirectPurchaseGift } from './direct/ActivityDirectPurchaseGift';
import { ActivityDirectPurchase4, ActivityDirectPurchase6 } from './direct/showcases';
import { activityDots } from './dots';
import { ActivityAccumulatePurchase } from './goals/ActivityAccumulatePurchase';
import { ActivityAccumulatePurchase1 } from './goals/ActivityAccumulatePurchase1';
import { ActivityCountGift } from './goals/ActivityCountGift';
import { ActivityEveryDayLimit } from './goals/ActivityEveryDayLimit';
import { ActivityVgift } from './goals/ActivityVgift';
import { ActivityBaiBaoXiang, ActivityBaiBaoXiangZM } from './offers/ActivityBaiBaoXiang';
import { ActivityCaiShen, ActivityCaiShen2 } from './offers/ActivityCaiShen';
import { ActivityChaozhigift } from './offers/ActivityChaozhigift';
import { ActivityShenQiGift } from './offers/ActivityShenQiGift';
import { ActivitySinglePurchase } from './offers/ActivitySinglePurchase';
import { ActivityWuYouLB } from './offers/ActivityWuYouLB';
import { ActivityYuYiLB } from './offers/ActivityYuYiLB';
import { ActivityAllGetFree, ActivityAllGetFree1 } from './prizes/ActivityAllGetFree';
import { ActivityGenQiPurchase } from './prizes/ActivityGenQiPurchase';
import { ActivityShenZhuangzl } from './prizes/ActivityShenZhuangzl';
import { ActivityOrderGift } from './sets/ActivityOrderGift';
import { ActivityPackPurchase, ActivityPackPurchase2 } from './sets/ActivityPackPurchase';
import { ActivityPreferenceGifts, ActivityPreferenceGifts50, KuafuGifts } from './shops/ActivityPreferenceGifts';
import { ActivityTrolley } from './shops/ActivityTrolley';
import { NewActivitySMStore } from './shops/NewActivitySMStore';

/** Pages that sell packs, by the kind of their activity. */
feature({
  activityDots,
  stage: 'market',
  activityPages: {
    1: ActivityPreferenceGifts,
    46: ActivityDirectPurchase,
    50: ActivityPreferenceGifts50,
    51: ActivityDirectPurchase2,
    144: ActivityTrolley,
    461: ActivityChaozhigift,
    464: ActivityPackPurchase,
    465: ActivityDirectPurchase8,
    466: ActivityDirectPurchase11,
    467: ActivityDirectPurchaseGift,
    2001: ActivityWuYouLB,
    2003: ActivityShenZhuangzl,
    4603: ActivityCaiShen,
    4604: ActivityPackPurchase2,
    4605: ActivityCaiShen2,
    4612: ActivityDirectPurchase3,
    4613: ActivityDirectPurchase4,
    4614: ActivityDirectPurchase5,
    4615: ActivityDirectPurchase6,
    4616: ActivityDirectPurchase7,
    4617: ActivityDirectPurchase9,
    10009: ActivitySinglePurchase,
    19995: NewActivitySMStore,
    21001: ZeroPurchase,
    30000: ActivityBaiBaoXiang,
    30002: ActivityAccumulatePurchase,
    31000: ActivityAccumulatePurchase1,
    35016: ActivityCountGift,
    35017: ActivityEveryDayLimit,
    35019: ActivityAllGetFree,
    35023: ActivityGenQiPurchase,
    100009: ActivityYuYiLB,
    100015: ActivityDirectPurchase10,
    100017: ActivityVgift,
    200009: ActivityOrderGift,
    350191: ActivityAllGetFree1,
    1010100: ActivityShenQiGift,
  },
  pages: { KuafuGifts, ActivityBaiBaoXiangZM },
  windows: {
    [packs.type]: ActivityXiangMoPop2,
    [packOffers.type]: ActivityXiangMoPop,
    [countedGifts.type]: pageWindow('ActivityCountGiftPopSkin', ActivityCountGift),
  },
});
