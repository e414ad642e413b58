import { feature } from '../../../core/features';
import { ActivityChaoZHileiChong5w } from './ActivityChaoZHileiChong5w';
import { ActivityChargeDouble } from './ActivityChargeDouble';
import { Activitycharge3to4 } from './Activitycharge3to4';
import { ActivityDailyRecharge } from './ActivityDailyRecharge';
import { ActivityEveryDayGift } from './ActivityEveryDayGift';
import { ActivityEveryDayGiftNew } from './ActivityEveryDayGiftNew';
import { ActivityFanli } from './ActivityFanli';
import { ActivityLeiChong } from './ActivityLeiChong';
import { ActivityNewLianChong2 } from './ActivityNewLianChong2';
import { ActivityOneChargeAward } from './ActivityOneChargeAward';
import { activityDots } from './dots';

/** Pages that reward payments, by the kind of their activity. */
feature({
  activityDots,
  stage: 'vault',
  activityPages: {
    21: ActivityEveryDayGiftNew,
    34: ActivityFanli,
    171: ActivityOneChargeAward,
    220: Activitycharge3to4,
    19827: ActivityLeiChong,
    21000: ActivityEveryDayGift,
    23000: ActivityChaoZHileiChong5w,
    30010: ActivityDailyRecharge,
    100003: ActivityChargeDouble,
    100008: ActivityNewLianChong2,
  },
});
