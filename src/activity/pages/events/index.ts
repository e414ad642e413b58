import { feature } from '../../../core/features';
import { ActivityRedWelfare, ActivityRedWelfare2, ActivityShow } from './boss/eventPages';
import { ActivitySbkShow } from './castle/ActivitySbkShow';
import { ActivityLuxuryExchange } from './exchange/ActivityLuxuryExchange';
import { ActivityMergeStore, ActivityMergeStore1, ActivityMergeStore2 } from './exchange/ActivityMergeStore';
import { ActivityHelpGift } from './gifts/ActivityHelpGift';
import { ActivityZaraGuanming, ActivityZaraGuanmingOld, ActivityZaraGuanmingOld2 } from './naming/ActivityZaraGuanming';
import { ActivityZaraGuanmingAlert, ActivityZaraGuanmingDialog } from './naming/popups';
import { ActivitySevenDayParty } from './party/ActivitySevenDayParty';
import { DaBaoBaoKuPage } from './vault/DaBaoBaoKuPage';
import { DaBaoBaoKuPop } from './vault/DaBaoBaoKuPop';

/** Pages of events, by the kind of their activity, and their windows. */
feature({
  activityPages: {
    18: ActivityZaraGuanmingOld,
    19: ActivityZaraGuanming,
    88: ActivityMergeStore,
    111: ActivityShow,
    154: ActivityRedWelfare,
    155: ActivityRedWelfare2,
    311: ActivityLuxuryExchange,
    312: ActivityMergeStore1,
    100014: ActivityMergeStore2,
    508: ActivityHelpGift,
    1110: ActivitySbkShow,
    30006: ActivitySevenDayParty,
    35031: ActivityZaraGuanmingOld2,
  },
  pages: { DaBaoBaoKuPage },
  windows: {
    629: DaBaoBaoKuPop,
    640: ActivityZaraGuanmingAlert,
    651: ActivityZaraGuanmingDialog,
  },
});
