import type { LayerName } from '../ui/MainLayer';
import { Capability } from './Capability';
import { featured } from './features';

/** How a window stands, where it doesn't stand in the middle of the pop layer. */
export interface Standing {
  layer?: LayerName;
  /** On a phone it stands beside others: it doesn't hide the home screen and can be dragged there too. */
  aside?: true;
  /** It is nearly as high as the screen. */
  high?: true;
  /** The bag stands next to it. Both places are measured from the middle of the stage. */
  withBag?: {
    at: readonly [x: number, y: number];
    bag: readonly [x: number, y: number];
    /** Never higher than this. */
    least?: number;
    /** What the bag shows then. */
    shows?: number;
    /** An open bag keeps its remembered place. */
    keeps?: true;
  };
  /** It takes the place of that window. */
  replaces?: number;
}
declare module './features' {
  interface Contributions {
    standing: Record<number, Standing>;
  }
}

export const standingOf = (uiType: number): Standing => featured('standing')[uiType] ?? {};
export const specialUI = (uiType: number): boolean => !!standingOf(uiType).aside;
/** How much larger a window stands on an Android phone. */
export const androidScaleOf = (uiType: number): number => (standingOf(uiType).high ? 640 / 600 : Capability.androidScale);
