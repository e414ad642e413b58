import { feature } from '../../../core/features';
import { ActivityGoal } from '../goals/ActivityGoal';
import { ActivityADiscountGift } from './ActivityADiscountGift';
import { ActivityButie } from './ActivityButie';
import { ActivityHeroAward } from './ActivityHeroAward';
import { ActivityJuBaoPen } from './ActivityJuBaoPen';
import { ActivityRechangeOptionalReward } from './ActivityRechangeOptionalReward';
import { ActivityShengDian } from './ActivityShengDian';
import { activityDots } from './dots';

/** Pages of what payments save up, by the kind of their activity. Added payments are plain goals. */
feature({
  activityDots,
  stage: 'vault',
  activityPages: {
    718: ActivityButie,
    998: ActivityADiscountGift,
    1701: ActivityGoal,
    10103: ActivityHeroAward,
    35028: ActivityShengDian,
    35029: ActivityRechangeOptionalReward,
    100020: ActivityJuBaoPen,
  },
});
