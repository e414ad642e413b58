/*
 * Gives the player a wing and a footprint, then opens the ring windows where a sample asks for
 * one.
 */
import { lightRing } from '../../src/core/doors';
import { gd } from '../../src/core/live';
import { ringBoost } from '../../src/growth/doors';
import { samples } from '../game';
import { dressUp } from '../props';

function wearRings(): void {
  dressUp();
  // Spread into both objects, so each has its own copy of these values, and a change to one leaves
  // the other alone.
  const look = { count: 80, canActivity: true, power: 0, danNum: 0 };
  gd.wing.roleWing = { wingId: 8014, illusionId: 8014, ...look };
  gd.foot.roleFoot = { footmarkId: 8, illusionId: 8, ...look };
  Object.assign(gd.wing, { wingGroup: 3, wingZengFuLevel: 2 });
  gd.foot.footGroup = 2;
}
samples[515] = wearRings;
samples[692] = () => {
  wearRings();
  ringBoost.open({ from: 1, herotype: 1 });
};
samples[6890] = () => {
  wearRings();
  lightRing.open({ from: 2, herotype: 1 });
};
