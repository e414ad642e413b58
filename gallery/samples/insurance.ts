import { gd } from '../../src/core/live';
import { samples, scenes } from '../game';
import { wear } from '../props';
import { mains } from './relicGear';
import { AT, show, sword, WEAPON } from './tips';

samples[554] = () => {
  wear(mains);
  gd.insure.updateNewInsureEquip({ subtype: [5], auto: [5] });
};
scenes['tip insured piece'] = () => {
  const piece = sword();
  gd.insure.insureEquip[String(7000 + WEAPON)] = 3;
  return show(0, { ...piece, ...AT }, 2);
};
