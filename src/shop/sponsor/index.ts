import { feature } from '../../core/features';
import * as controls from './controls';
import { GoalVipData } from './GoalVipData';
import { GoalVipPop } from './GoalVipPop';
import { SponsorVipPop } from './SponsorVipPop';

feature({ windows: { 546: GoalVipPop, 614: SponsorVipPop }, stores: { goalVipData: GoalVipData }, controls, stage: 'market' });
