import { feature } from '../../../core/features';
import { ActivityDailyDial } from './dials/ActivityDailyDial';
import { ActivityDial } from './dials/ActivityDial';
import { ActivityFashionDial } from './dials/ActivityFashionDial';
import { ActivityLuckDial } from './dials/ActivityLuckDial';
import { ActivityLuckDial3, ActivityLuckDial4, ActivityLuckDial5 } from './dials/ActivityLuckDial3';
import { ActivityLuckTurntable } from './dials/ActivityLuckTurntable';
import { ActivityNewPrizeWheel } from './dials/ActivityNewPrizeWheel';

/** Pages on which something is drawn, by the kind of their activity. */
feature({
  activityPages: {
    45: ActivityDial,
    406: ActivityDailyDial,
    36000: ActivityNewPrizeWheel,
    100004: ActivityLuckDial,
    100006: ActivityLuckTurntable,
    100011: ActivityLuckDial3,
    100013: ActivityLuckDial4,
    100018: ActivityLuckDial5,
    100019: ActivityFashionDial,
  },
});
