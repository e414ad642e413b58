import { feature } from '../../core/features';
import { BaGuaPanel } from './BaGuaPanel';
import { BaGuaResolve } from './BaGuaResolve';
import { BaGuaPop, BaGuaResolvePop } from './windows';

feature({
  stage: 'temple',
  windows: { 535: BaGuaPop, 588: BaGuaResolvePop },
  pages: { BaGuaPanel, BaGuaResolve },
});
