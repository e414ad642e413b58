import { feature } from '../../core/features';
import { greatWorld } from '../doors';
import { BigWorldPop } from './BigWorldPop';
import { buttons } from './buttons';
import * as controls from './controls';
import { DailyTaskPanel } from './DailyTaskPanel';
import { ReputationTaskData } from './ReputationTaskData';

feature({
  stores: { reputationTask: ReputationTaskData },
  controls,
  buttons,
  stage: 'gate',
  windows: { [greatWorld.type]: BigWorldPop },
  pages: { DailyTaskPanel },
});
