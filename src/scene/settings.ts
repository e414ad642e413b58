import { gd } from '../core/live';
import { js_gameVars } from '../core/settings';
import { Logic } from '../util/Logic';

declare module '../core/settings' {
  interface StartSettings {
    /** Monsters and drops look as in a mini-game. */
    wxTest?: boolean;
  }
}

/** Whether a setting of the role is on; one that the zone never sent is off. */
export const isOn = (key: number): boolean => gd.player.getSetState(key) === true;

/** Mini-games have fewer pictures of monsters and drops; so has a page that tries it out. */
export const hasFewPictures = (): boolean => Boolean(js_gameVars.wxTest) || Logic.isMiniGame();
