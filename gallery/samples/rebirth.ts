import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { samples } from '../game';
import { dressUp } from './character';
import { tab } from './furnace';

samples[507] = () => {
  dressUp();
  Object.assign(gd.player, { reinId: 29, reinLevel: 2, curRepair: 120 });
  gd.fashen.fabaoData = { 1: { type: 1, lv: 14, group: 2 } };
  return new UIData(null, tab());
};
