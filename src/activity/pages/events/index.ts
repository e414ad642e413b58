import { feature } from '../../../core/features';
import { ActivityMergeStore, ActivityMergeStore1, ActivityMergeStore2 } from './exchange/ActivityMergeStore';
import { ActivityZaraGuanming, ActivityZaraGuanmingOld, ActivityZaraGuanmingOld2 } from './naming/ActivityZaraGuanming';
import { ActivityZaraGuanmingAlert, ActivityZaraGuanmingDialog } from './naming/popups';
import { DaBaoBaoKuPage } from './vault/DaBaoBaoKuPage';
import { DaBaoBaoKuPop } from './vault/DaBaoBaoKuPop';

/** Pages of events, by the kind of their activity, and their windows. */
feature({
  activityPages: {
    18: ActivityZaraGuanmingOld,
    19: ActivityZaraGuanming,
    88: ActivityMergeStore,
    312: ActivityMergeStore1,
    100014: ActivityMergeStore2,
    35031: ActivityZaraGuanmingOld2,
  },
  pages: { DaBaoBaoKuPage },
  windows: {
    629: DaBaoBaoKuPop,
    640: ActivityZaraGuanmingAlert,
    651: ActivityZaraGuanmingDialog,
  },
});
