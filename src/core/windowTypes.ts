import { Capability } from './Capability';

/** Windows that stand side by side on a phone: they don't hide the home screen and can be dragged there too. */
const SIDE_BY_SIDE = new Set([541, 542, 421, 501, 671, 543, 7970, 630, 609, 904]);

export const specialUI = (uiType: number): boolean => SIDE_BY_SIDE.has(uiType);

/** Windows that are nearly as high as the screen. */
const HIGH = new Set([590, 728]);
/** How much larger a window stands on an Android phone. */
export const androidScaleOf = (uiType: number): number => (HIGH.has(uiType) ? 640 / 600 : Capability.androidScale);
