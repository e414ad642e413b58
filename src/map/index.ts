import { feature } from '../core/features';
import { ArpgInstanceData } from './ArpgInstanceData';

feature({
  stores: {
    arpgInst: ArpgInstanceData,
  },
});
