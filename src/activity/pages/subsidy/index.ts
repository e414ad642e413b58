import { feature } from '../../../core/features';
import { BybtActivityDialog } from './BybtActivityDialog';
import { BybtRewardDialog } from './BybtRewardDialog';

/** Subsidised goods, and the gift of the platform. */
feature({ stage: 'market', windows: { 445: BybtActivityDialog, 448: BybtRewardDialog } });
