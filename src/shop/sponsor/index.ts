import { sponsors, sponsorWindow } from '../../core/doors';
import { feature } from '../../core/features';
import * as controls from './controls';
import { GoalVipData } from './GoalVipData';
import { GoalVipPop } from './GoalVipPop';
import { SponsorVipPop } from './SponsorVipPop';

feature({
  windows: { [sponsors.type]: GoalVipPop, [sponsorWindow.type]: SponsorVipPop },
  stores: { goalVipData: GoalVipData },
  controls,
  stage: 'market',
});
