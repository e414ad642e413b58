import { feature } from '../../../core/features';
import { ActivityDirectPurchase2 } from './boxes/ActivityDirectPurchase2';
import { ActivityDirectPurchase } from './direct/ActivityDirectPurchase';
import { ActivityDirectPurchase3 } from './direct/ActivityDirectPurchase3';
import { ActivityDirectPurchase5 } from './direct/ActivityDirectPurchase5';
import { ActivityDirectPurchase7 } from './direct/ActivityDirectPurchase7';
import { ActivityDirectPurchase8, ActivityDirectPurchase9 } from './direct/ActivityDirectPurchase8';
import { ActivityDirectPurchase10 } from './direct/ActivityDirectPurchase10';
import { ActivityDirectPurchase11 } from './direct/ActivityDirectPurchase11';
import { ActivityDirectPurchaseGift } from './direct/ActivityDirectPurchaseGift';
import { ActivityDirectPurchase4, ActivityDirectPurchase6 } from './direct/showcases';

/** Pages that sell packs, by the kind of their activity. */
feature({
  activityPages: {
    46: ActivityDirectPurchase,
    51: ActivityDirectPurchase2,
    465: ActivityDirectPurchase8,
    466: ActivityDirectPurchase11,
    467: ActivityDirectPurchaseGift,
    4612: ActivityDirectPurchase3,
    4613: ActivityDirectPurchase4,
    4614: ActivityDirectPurchase5,
    4615: ActivityDirectPurchase6,
    4616: ActivityDirectPurchase7,
    4617: ActivityDirectPurchase9,
    100015: ActivityDirectPurchase10,
  },
});
