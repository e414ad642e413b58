import { feature } from '../../../core/features';
import { ActivityLimitGift, ActivityLimitGift3 } from './ActivityLimitGift';
import { ActivityLimitGift2 } from './ActivityLimitGift2';
import { ActivityLimitGift4 } from './ActivityLimitGift4';
import { ActivityLongHungift } from './ActivityLongHungift';
import { ActivityMiJingGift } from './ActivityMiJingGift';
import { ActivityMjsqGift } from './ActivityMjsqGift';
import { ActivityOpenServerGift } from './ActivityOpenServerGift';
import { ActivityXianShiLiBao } from './ActivityXianShiLiBao';
import { ActivityYiXingZhiGou, ActivityYiXingZhiGou1 } from './ActivityYiXingZhiGou';
import { MaBiJueXingPop } from './MaBiJueXingPop';
import { ActivityGuangHuan, ActivityTeQuanGiftPop } from './singlePacks';
import { TwoChooseOneGift } from './TwoChooseOneGift';

/** Offers in windows of their own, which buttons of the home screen and of other windows open. */
feature({
  windows: {
    484: ActivityTeQuanGiftPop,
    491: ActivityMiJingGift,
    569: ActivityXianShiLiBao,
    572: ActivityOpenServerGift,
    678: ActivityLimitGift2,
    679: ActivityLimitGift,
    681: ActivityLimitGift3,
    3004: MaBiJueXingPop,
    3016: ActivityYiXingZhiGou,
    3017: ActivityYiXingZhiGou1,
    3052: ActivityLongHungift,
    3054: ActivityMjsqGift,
    3063: ActivityGuangHuan,
    3077: ActivityLimitGift4,
    3081: TwoChooseOneGift,
  },
});
