import { feature } from '../core/features';
import { ArpgInstanceData } from './ArpgInstanceData';
import './npc';

feature({
  stage: 'market',
  stores: {
    arpgInst: ArpgInstanceData,
  },
});
