import { feature } from '../../core/features';
import { ReinPop } from './ReinPop';
import { ReinTask } from './ReinTask';

feature({
  windows: { 507: ReinPop },
  pages: { ReinTask },
});
