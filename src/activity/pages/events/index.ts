import { treasureVault } from '../../../core/doors';
import { feature } from '../../../core/features';
import { namingRanks, namingWindow, recyclingLog } from '../../doors';
import { PAGE } from '../head';
import { pageWindow } from '../pageWindow';
import { ActivityFuLiBossPanel } from './boss/ActivityFuLiBossPanel';
import { ActivityWelfareBoxPanel } from './boss/ActivityWelfareBoxPanel';
import { ActivityWlsz } from './boss/ActivityWlsz';
import { ActivityRedWelfare, ActivityRedWelfare2, ActivityShow } from './boss/eventPages';
import { buttons } from './buttons';
import { ActivitySBK } from './castle/ActivitySBK';
import { ActivitySbkShow } from './castle/ActivitySbkShow';
import { activityDots } from './dots';
import { ActivityLuxuryExchange } from './exchange/ActivityLuxuryExchange';
import { ActivityMergeStore, ActivityMergeStore1, ActivityMergeStore2 } from './exchange/ActivityMergeStore';
import { ExchangePanel } from './exchange/ExchangePanel';
import { ActivityHelpGift } from './gifts/ActivityHelpGift';
import { ActivityUnionZhengBa } from './gifts/ActivityUnionZhengBa';
import { ActivityMidAutumn } from './midautumn/ActivityMidAutumn';
import { ActivityZaraGuanming, ActivityZaraGuanmingOld, ActivityZaraGuanmingOld2 } from './naming/ActivityZaraGuanming';
import { ActivityZaraGuanmingAlert, ActivityZaraGuanmingDialog } from './naming/popups';
import { ActivitySevenDayParty } from './party/ActivitySevenDayParty';
import { ActivityTreeGoal } from './party/ActivityTreeGoal';
import { ActivityTwoBox } from './party/ActivityTwoBox';
import { ZhouMoHuoDongPop } from './party/ZhouMoHuoDongPop';
import { ActivityRecycle, ActivityRecycleArm } from './recycle/ActivityRecycle';
import { ActivityRecycleLog } from './recycle/ActivityRecycleLog';
import { ActivityAdvanceNotice } from './timed/ActivityAdvanceNotice';
import { ActivityDailyRewardTime } from './timed/ActivityDailyRewardTime';
import { DaBaoBaoKuPage } from './vault/DaBaoBaoKuPage';
import { DaBaoBaoKuPop } from './vault/DaBaoBaoKuPop';

/** Pages of events, by the kind of their activity, and their windows. */
feature({
  activityDots,
  buttons,
  stage: 'market',
  activityPages: {
    18: ActivityZaraGuanmingOld,
    19: ActivityZaraGuanming,
    23: ActivitySBK,
    88: ActivityMergeStore,
    111: ActivityShow,
    154: ActivityRedWelfare,
    155: ActivityRedWelfare2,
    311: ActivityLuxuryExchange,
    312: ActivityMergeStore1,
    100014: ActivityMergeStore2,
    132: ActivityUnionZhengBa,
    418: ActivityRecycleArm,
    419: ActivityRecycle,
    420: ActivityRecycleArm,
    421: ZhouMoHuoDongPop,
    426: ActivityRecycleLog,
    611: ExchangePanel,
    2004: ActivityWelfareBoxPanel,
    20004: ActivityTwoBox,
    29000: ActivityWlsz,
    35027: ActivityFuLiBossPanel,
    35032: ActivityTreeGoal,
    508: ActivityHelpGift,
    993: ActivityDailyRewardTime,
    1110: ActivitySbkShow,
    1111: ActivityAdvanceNotice,
    19834: ActivityMidAutumn,
    30006: ActivitySevenDayParty,
    35031: ActivityZaraGuanmingOld2,
  },
  pages: { ActivityTwoBox, DaBaoBaoKuPage },
  windows: {
    [treasureVault.type]: DaBaoBaoKuPop,
    [namingRanks.type]: ActivityZaraGuanmingAlert,
    [recyclingLog.type]: pageWindow('ActivityRecycleLogPopSkin', ActivityRecycleLog, { ...PAGE, title: '回收记录' }),
    [namingWindow.type]: ActivityZaraGuanmingDialog,
  },
});
