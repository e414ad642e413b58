import { feature } from '../../../core/features';
import { ActivityZaraGuanming, ActivityZaraGuanmingOld, ActivityZaraGuanmingOld2 } from './naming/ActivityZaraGuanming';
import { ActivityZaraGuanmingAlert, ActivityZaraGuanmingDialog } from './naming/popups';

/** Pages of events, by the kind of their activity, and their windows. */
feature({
  activityPages: {
    18: ActivityZaraGuanmingOld,
    19: ActivityZaraGuanming,
    35031: ActivityZaraGuanmingOld2,
  },
  windows: {
    640: ActivityZaraGuanmingAlert,
    651: ActivityZaraGuanmingDialog,
  },
});
