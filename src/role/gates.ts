import { cm } from '../core/live';
import { Logic } from '../util/Logic';

/** Whether the condition holds that a setting of the operator names. */
export const holds = (setting: number): boolean => Logic.checkCondition(cm.global[setting]?.value);

/** The pill that strengthens the dragon bones, once its condition holds. */
export const BONE_PILL = 115;
export const takesBonePills = (): boolean => holds(425_002);
