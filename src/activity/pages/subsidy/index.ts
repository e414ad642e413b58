import { platformReward } from '../../../core/doors';
import { feature } from '../../../core/features';
import { subsidies } from '../../doors';
import { BybtActivityDialog } from './BybtActivityDialog';
import { BybtRewardDialog } from './BybtRewardDialog';

/** Subsidised goods, and the gift of the platform. */
feature({
  stage: 'market',
  windows: { [subsidies.type]: BybtActivityDialog, [platformReward.type]: BybtRewardDialog },
});
