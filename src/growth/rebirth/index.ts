import { feature } from '../../core/features';
import { NewFabaoPanel } from './NewFabaoPanel';
import { ReinPop } from './ReinPop';
import { ReinTask } from './ReinTask';

feature({
  windows: { 507: ReinPop },
  pages: { NewFabaoPanel, ReinTask },
});
