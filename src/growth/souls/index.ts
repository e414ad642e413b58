import { feature } from '../../core/features';
import { DoukaiPanel } from './DoukaiPanel';
import { GuanZhuUpPanel } from './GuanZhuUpPanel';
import { WuhunPop } from './WuhunPop';

feature({
  stage: 'river',
  windows: { 3061: WuhunPop },
  pages: { DoukaiPanel, GuanZhuUpPanel },
});
