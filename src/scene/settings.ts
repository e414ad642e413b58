import { gd } from '../core/live';

/** Whether a setting of the role is on; one that the zone never sent is off. */
export const isOn = (key: number): boolean => gd.player.getSetState(key) === true;
