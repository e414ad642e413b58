import { feature } from '../../core/features';
import { trigramHub, trigramResolving } from '../doors';
import { BaGuaPanel } from './BaGuaPanel';
import { BaGuaResolve } from './BaGuaResolve';
import * as controls from './controls';
import { GossipData } from './GossipData';
import { BaGuaPop, BaGuaResolvePop } from './windows';

feature({
  stores: { gossip: GossipData },
  controls,
  stage: 'temple',
  windows: { [trigramHub.type]: BaGuaPop, [trigramResolving.type]: BaGuaResolvePop },
  pages: { BaGuaPanel, BaGuaResolve },
});
