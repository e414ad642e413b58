import { feature } from '../core/features';
import { ArpgInstanceData } from './ArpgInstanceData';
import './npc';

feature({
  stores: {
    arpgInst: ArpgInstanceData,
  },
});
