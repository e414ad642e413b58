import { activities } from '../../core/doors';
import { feature } from '../../core/features';
import { activityGroup, directPacks } from '../doors';
import { ActivityPop, ZhiGouLiBaoPop } from './ActivityPop';
import { NewActivityPop } from './NewActivityPop';

feature({
  windows: { [directPacks.type]: ZhiGouLiBaoPop, [activities.type]: ActivityPop, [activityGroup.type]: NewActivityPop },
  standing: { [activities.type]: { switches: true } },
  stage: 'market',
});
