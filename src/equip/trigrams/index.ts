import { feature } from '../../core/features';
import { BaGuaPanel } from './BaGuaPanel';
import { BaGuaResolve } from './BaGuaResolve';
import * as controls from './controls';
import { GossipData } from './GossipData';
import { BaGuaPop, BaGuaResolvePop } from './windows';

feature({
  stores: { gossip: GossipData },
  controls,
  stage: 'temple',
  windows: { 535: BaGuaPop, 588: BaGuaResolvePop },
  pages: { BaGuaPanel, BaGuaResolve },
});
