import { feature } from '../core/features';
import { ArpgInstanceData } from './ArpgInstanceData';

feature({
  stage: 'market',
  stores: {
    arpgInst: ArpgInstanceData,
  },
});
