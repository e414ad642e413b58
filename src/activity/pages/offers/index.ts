import { feature } from '../../../core/features';
import { PAGE } from '../head';
import { pageWindow } from '../pageWindow';
import { ActivityDailyTeQuan } from './ActivityDailyTeQuan';
import { ActivityLimitGift, ActivityLimitGift3 } from './ActivityLimitGift';
import { ActivityLimitGift2 } from './ActivityLimitGift2';
import { ActivityLimitGift4 } from './ActivityLimitGift4';
import { ActivityLimitSur } from './ActivityLimitSur';
import { ActivityLongHungift } from './ActivityLongHungift';
import { ActivityMiJingGift } from './ActivityMiJingGift';
import { ActivityMjsqGift } from './ActivityMjsqGift';
import { ActivityOneChargeRew } from './ActivityOneChargeRew';
import { ActivityOpenServerGift } from './ActivityOpenServerGift';
import { ActivityRechargeReward } from './ActivityRechargeReward';
import { ActivitySuperGift } from './ActivitySuperGift';
import { ActivityXianShiLiBao } from './ActivityXianShiLiBao';
import { ActivityYiXingZhiGou, ActivityYiXingZhiGou1 } from './ActivityYiXingZhiGou';
import { AIAssistActivity } from './assistants/AIAssistActivity';
import { NewAIAssistActivity } from './assistants/NewAIAssistActivity';
import { buttons } from './buttons';
import { ActivityDrawCardBook } from './cards/ActivityDrawCardBook';
import { ActivityDrawCardResult } from './cards/ActivityDrawCardResult';
import { ActivityNvShenBoXiangCar } from './dragon/ActivityNvShenBoXiangCar';
import { ShenLongBaoXiangPanel } from './dragon/ShenLongBaoXiangPanel';
import { MaBiJueXingPop } from './MaBiJueXingPop';
import { FanLiTipsDialog } from './notices/FanLiTipsDialog';
import { FensiFuliDialog } from './notices/FensiFuliDialog';
import { FreeMoenyDialog, NoticeBuyPetDialog, SpecialActivityAlert } from './notices/notices';
import { ActivityChouKaRecord } from './records/ActivityChouKaRecord';
import { ActivityKoiRoleListDialog } from './records/ActivityKoiRoleListDialog';
import { ActivityGuangHuan, ActivityTeQuanGiftPop } from './singlePacks';
import { TwoChooseOneGift } from './TwoChooseOneGift';

const ShenLongBaoXiang = pageWindow('ShenLongBaoXiangPopSkin', ShenLongBaoXiangPanel, { ...PAGE, title: '神龙宝藏' });
const NvShenBoXiangCarPop = pageWindow('NvShenBoXiangCarPopSkin', ActivityNvShenBoXiangCar, { ...PAGE, title: '神龙秘令' });
const RechargeRewardPop = pageWindow('ActivityRechargeRewardPopSkin', ActivityRechargeReward, { ...PAGE, title: '充值好礼' });

/** Offers in windows of their own, which buttons of the home screen and of other windows open. */
feature({
  buttons,
  stage: 'market',
  windows: {
    403: AIAssistActivity,
    408: NewAIAssistActivity,
    418: ActivityChouKaRecord,
    452: FensiFuliDialog,
    458: ShenLongBaoXiang,
    481: ActivityKoiRoleListDialog,
    484: ActivityTeQuanGiftPop,
    491: ActivityMiJingGift,
    558: RechargeRewardPop,
    569: ActivityXianShiLiBao,
    572: ActivityOpenServerGift,
    582: ActivityOneChargeRew,
    592: ActivitySuperGift,
    641: ActivityDailyTeQuan,
    678: ActivityLimitGift2,
    679: ActivityLimitGift,
    681: ActivityLimitGift3,
    722: SpecialActivityAlert,
    751: ActivityDrawCardResult,
    745: FanLiTipsDialog,
    842: FreeMoenyDialog,
    852: NoticeBuyPetDialog,
    3004: MaBiJueXingPop,
    3016: ActivityYiXingZhiGou,
    3017: ActivityYiXingZhiGou1,
    3019: NvShenBoXiangCarPop,
    3052: ActivityLongHungift,
    3054: ActivityMjsqGift,
    3063: ActivityGuangHuan,
    3077: ActivityLimitGift4,
    3081: TwoChooseOneGift,
    7150: ActivityDrawCardBook,
    6410: ActivityLimitSur,
  },
  pages: { ActivityNvShenBoXiangCar, ActivityRechargeReward },
});
