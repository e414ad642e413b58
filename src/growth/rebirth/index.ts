import { rebirthHub } from '../../core/doors';
import { feature } from '../../core/features';
import { tribulation } from '../doors';
import { DuJiePanel } from './DuJiePanel';
import { DuJiePop } from './DuJiePop';
import { NewFabaoPanel } from './NewFabaoPanel';
import { ReinPop } from './ReinPop';
import { ReinTask } from './ReinTask';

feature({
  stage: 'river',
  windows: { [rebirthHub.type]: ReinPop, [tribulation.type]: DuJiePop },
  pages: { DuJiePanel, NewFabaoPanel, ReinTask },
});
