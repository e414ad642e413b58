import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { samples } from '../game';
import { dressUp } from './character';
import { tab } from './furnace';

samples[507] = () => {
  dressUp();
  Object.assign(gd.player, { reinId: 29, reinLevel: 2, curRepair: 120 });
  return new UIData(null, tab());
};
