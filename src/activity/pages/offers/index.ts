import {
  assistants,
  assistantTasks,
  drawnCards,
  freeMoney,
  limitedGift,
  limitedSurprise,
  petPurchase,
  privilegeGifts,
  realmGift,
  rebateTips,
  soulGifts,
  superGift,
  timedGifts,
  trialGifts,
} from '../../../core/doors';
import { feature } from '../../../core/features';
import {
  awakeningPacks,
  cardBook,
  dailyPrivilege,
  dragonChest,
  dragonDecree,
  drawnCardResult,
  eitherPack,
  greatBossNotice,
  haloOffer,
  koiWinners,
  newcomerGift,
  openingGifts,
  otherPackRows,
  packRows,
  paymentRewards,
  picturedGift,
  pricedGift,
  singlePayment,
  sponsorGift,
} from '../../doors';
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
    [assistantTasks.type]: AIAssistActivity,
    [assistants.type]: NewAIAssistActivity,
    [drawnCards.type]: ActivityChouKaRecord,
    [newcomerGift.type]: FensiFuliDialog,
    [dragonChest.type]: ShenLongBaoXiang,
    [koiWinners.type]: ActivityKoiRoleListDialog,
    [privilegeGifts.type]: ActivityTeQuanGiftPop,
    [realmGift.type]: ActivityMiJingGift,
    [paymentRewards.type]: RechargeRewardPop,
    [timedGifts.type]: ActivityXianShiLiBao,
    [openingGifts.type]: ActivityOpenServerGift,
    [singlePayment.type]: ActivityOneChargeRew,
    [superGift.type]: ActivitySuperGift,
    [dailyPrivilege.type]: ActivityDailyTeQuan,
    [limitedGift.type]: ActivityLimitGift2,
    [picturedGift.type]: ActivityLimitGift,
    [pricedGift.type]: ActivityLimitGift3,
    [greatBossNotice.type]: SpecialActivityAlert,
    [drawnCardResult.type]: ActivityDrawCardResult,
    [rebateTips.type]: FanLiTipsDialog,
    [freeMoney.type]: FreeMoenyDialog,
    [petPurchase.type]: NoticeBuyPetDialog,
    [awakeningPacks.type]: MaBiJueXingPop,
    [packRows.type]: ActivityYiXingZhiGou,
    [otherPackRows.type]: ActivityYiXingZhiGou1,
    [dragonDecree.type]: NvShenBoXiangCarPop,
    [soulGifts.type]: ActivityLongHungift,
    [trialGifts.type]: ActivityMjsqGift,
    [haloOffer.type]: ActivityGuangHuan,
    [sponsorGift.type]: ActivityLimitGift4,
    [eitherPack.type]: TwoChooseOneGift,
    [cardBook.type]: ActivityDrawCardBook,
    [limitedSurprise.type]: ActivityLimitSur,
  },
  standing: { [petPurchase.type]: { prompt: 'asked' } },
  pages: { ActivityNvShenBoXiangCar, ActivityRechargeReward },
});
