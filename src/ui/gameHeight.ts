import { mStage } from '../core/live';
import { js_gameVars } from '../core/settings';

declare module '../core/settings' {
  interface StartSettings {
    /** The game lays itself out no taller than this; 0 or unset: as tall as the stage. */
    gameHeight?: number | string;
  }
}

/** The height the game lays out in. */
export function gameHeight(): number {
  const limit = Number(js_gameVars.gameHeight) || 0;
  return limit > 0 && limit < mStage.stageHeight ? limit : mStage.stageHeight;
}
