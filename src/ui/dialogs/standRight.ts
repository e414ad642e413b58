import { mStage } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { homePlaces } from '../homePlaces';

/** Prompts stand at the right, as near to the edge as the buttons there allow. */
export function standRight(window: DisplayObject, room = 30, y = 200): void {
  homePlaces.stand(window, { wish: () => ({ x: mStage.stageWidth - window.width - room, y }) });
}
