import { feature } from '../core/features';
import { emIns, gd } from '../core/live';
import { ArpgInstanceData } from './ArpgInstanceData';

feature({
  stage: 'market',
  stores: {
    arpgInst: ArpgInstanceData,
  },
  needsHero: {
    way: () => !!emIns.firstPlayer?.pathArr || gd.map.lastTouchedPoint !== null || gd.map.isOnTheWay,
    words: () => gd.arpgInst.speaks,
  },
});
