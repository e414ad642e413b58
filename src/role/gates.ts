import { condition, setting } from '../config/setting';
import { Logic } from '../util/Logic';

/** Who can strengthen the dragon bones with pills (item 115). */
const bonePills = setting(425002, condition);
/** Who sees the way to the root pieces, on both pages that have it. */
export const rootsOpen = setting(370014, condition);

/** The pill that strengthens the dragon bones, once its condition holds. */
export const BONE_PILL = 115;
export const takesBonePills = (): boolean => Logic.checkCondition(bonePills());
