import { feature } from '../../core/features';
import { DuJiePanel } from './DuJiePanel';
import { DuJiePop } from './DuJiePop';
import { NewFabaoPanel } from './NewFabaoPanel';
import { ReinPop } from './ReinPop';
import { ReinTask } from './ReinTask';

feature({
  stage: 'river',
  windows: { 507: ReinPop, 3022: DuJiePop },
  pages: { DuJiePanel, NewFabaoPanel, ReinTask },
});
