import { giftContents, luxuryPack, scratchCard } from '../../../core/doors';
import { feature } from '../../../core/features';
import { boxPrizes, goldenEggs, hallBox, hallWinner, refiningReward, turnedCards, turnedReward } from '../../doors';
import { ActivityDrawCard } from './ActivityDrawCard';
import { ActivityBaoJiDial } from './crits/ActivityBaoJiDial';
import { ActivityBaoJiGift } from './crits/ActivityBaoJiGift';
import { ActivityBaojiZhuanpan } from './crits/ActivityBaojiZhuanpan';
import { GiftDialog } from './crits/GiftDialog';
import { ActivityDailyDial } from './dials/ActivityDailyDial';
import { ActivityDial } from './dials/ActivityDial';
import { ActivityFashionDial } from './dials/ActivityFashionDial';
import { ActivityLuckDial } from './dials/ActivityLuckDial';
import { ActivityLuckDial3, ActivityLuckDial4, ActivityLuckDial5 } from './dials/ActivityLuckDial3';
import { ActivityLuckTurntable } from './dials/ActivityLuckTurntable';
import { ActivityNewPrizeWheel } from './dials/ActivityNewPrizeWheel';
import { activityDots } from './dots';
import { ActivityFlipGoldEgg } from './eggs/ActivityFlipGoldEgg';
import { ActivityGoldEgg } from './eggs/ActivityGoldEgg';
import { ActivityGoldEgg2, ActivityGoldEggNew } from './eggs/ActivityGoldEgg2';
import { ActivityGoldEgg3 } from './eggs/ActivityGoldEgg3';
import { GoldEggTip } from './eggs/GoldEggTip';
import { GuaGuaLeDialog } from './GuaGuaLeDialog';
import { ShengdianCardReward, ShengdianCongratulationsAlert } from './hall/found';
import { Shengdianbaoxia } from './hall/Shengdianbaoxia';
import { ShengdianbaoxiaAlert } from './hall/ShengdianbaoxiaAlert';
import { ShengdianFlipCard } from './hall/ShengdianFlipCard';
import { ShengdianFlipCardAlert } from './hall/ShengdianFlipCardAlert';
import { LimitLuxuryPop } from './LimitLuxuryPop';
import { ActivityGuanXing } from './series/ActivityGuanXing';
import { ActivityLianQiTa, LianQiReward } from './series/ActivityLianQiTa';
import { ActivityLuckKoi } from './series/ActivityLuckKoi';
import { ActivityNiuDan } from './series/ActivityNiuDan';
import { ActivityTwoBoxReward } from './series/ActivityTwoBoxReward';
import { ActivityWishTree, ActivityWishTree2 } from './series/ActivityWishTree';

/** Pages on which something is drawn, by the kind of their activity. */
feature({
  activityDots,
  stage: 'stars',
  activityPages: {
    45: ActivityDial,
    406: ActivityDailyDial,
    610: ActivityLianQiTa,
    720: ActivityBaojiZhuanpan,
    2002: ActivityBaoJiGift,
    27000: Shengdianbaoxia,
    27001: ShengdianFlipCard,
    30003: ActivityDrawCard,
    30008: ActivityGuanXing,
    30011: ActivityBaoJiDial,
    35009: ActivityNiuDan,
    35022: ActivityLuckKoi,
    35024: ActivityWishTree,
    35026: ActivityWishTree2,
    36000: ActivityNewPrizeWheel,
    100004: ActivityLuckDial,
    100006: ActivityLuckTurntable,
    100011: ActivityLuckDial3,
    100013: ActivityLuckDial4,
    100018: ActivityLuckDial5,
    100019: ActivityFashionDial,
    100005: ActivityGoldEgg,
    100007: ActivityGoldEgg2,
    100010: ActivityGoldEgg3,
    100012: ActivityGoldEggNew,
    1000070: ActivityFlipGoldEgg,
  },
  windows: {
    [luxuryPack.type]: LimitLuxuryPop,
    [goldenEggs.type]: GoldEggTip,
    [boxPrizes.type]: ActivityTwoBoxReward,
    [scratchCard.type]: GuaGuaLeDialog,
    [turnedCards.type]: ShengdianFlipCardAlert,
    [turnedReward.type]: ShengdianCardReward,
    [refiningReward.type]: LianQiReward,
    [hallBox.type]: ShengdianbaoxiaAlert,
    [hallWinner.type]: ShengdianCongratulationsAlert,
    [giftContents.type]: GiftDialog,
  },
});
