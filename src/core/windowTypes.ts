import type { LayerName } from '../ui/MainLayer';
import { featured } from './features';

/** How a window stands, where it doesn't stand in the middle of the pop layer. */
export interface Standing {
  layer?: LayerName;
  /** On a phone it stands beside others: it doesn't hide the home screen and can be dragged there too. */
  aside?: true;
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
  /** It tells of the present map, or the zone leads from it to the next one by itself: it closes when that comes, with the dialogs over it. */
  endsWithMap?: true;
  /** It tells how a fight has ended, and often leads out of its map: it outlives a lost connection. */
  leadsOut?: true;
  /** A game is played in it that the zone knows nothing of: it goes on after a lost connection. */
  plays?: true;
  /** An NPC speaks: there is one such window at a time, and it ends with the map. */
  ofNpc?: true;
  /** It serves the player's task, and closes when he sets out for another one. */
  ofTask?: true;
  /** The player leads the hero about the present map with it: it stays while he walks there. */
  leadsAbout?: true;
  /** On a phone it is hidden behind full windows, like the home screen. */
  behind?: true;
  /** A second button turns it to another group or tab, where other windows would close. */
  switches?: true;
  /** A small prompt: it closes nothing, counts as no window, and on a phone gives way to those that are, unless the player has asked for it. */
  prompt?: true | 'asked';
  /** It gives way to windows on any device; its countdown runs on. */
  yields?: true;
  /** It belongs to another window, which closes it: keys and prompts take no notice. */
  attached?: true;
  /** It belongs to the home screen: prompts and other guests keep off its controls, or off all of it. */
  spared?: 'controls' | 'whole';
  /** At the upper edge it tells how a contest stands: the life of the chosen foe shows below it. */
  tellsScore?: true;
  /** What a full window does to the money on a phone's home screen, which usually shows above it: leaves it, or covers it too. */
  money?: 'asItIs' | 'hidden';
}
declare module './features' {
  interface Contributions {
    standing: Record<number, Standing>;
  }
}

export const standingOf = (uiType: number): Standing => featured('standing')[uiType] ?? {};
export const specialUI = (uiType: number): boolean => !!standingOf(uiType).aside;
/** The types of the windows that stand in such a way. */
export const typesThat = (way: keyof Standing): number[] =>
  Object.entries(featured('standing')).flatMap(([type, standing]) => (standing?.[way] ? Number(type) : []));
