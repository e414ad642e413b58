/*
 * Sets the types and levels of treasures for window 423, and of a second store that 462 and 469
 * share.
 */
import { gd } from '../../src/core/live';
import { samples } from '../game';

samples[423] = () => {
  gd.fabao.updateFabaoData([
    { type: 11, exp: 0, lv: 7 },
    { type: 12, exp: 0, lv: 3 },
    { type: 14, exp: 0, lv: 10 },
    { type: 21, exp: 120, lv: 2 },
  ]);
};
samples[462] = samples[469] = () => {
  gd.faqi.setFaqiData([
    { type: 1, level: 4, failCount: 2 },
    { type: 3, level: 10, failCount: 0 },
  ]);
};
