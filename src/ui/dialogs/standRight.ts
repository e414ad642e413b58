import type { DisplayObject } from '../../engine/DisplayObject';

/** Prompts stand at the right edge, where they leave the middle of the screen free. */
export function standRight(window: DisplayObject, stageWidth: number, room = 30, y = 200): void {
  window.setPosition(stageWidth - window.width - room, y);
}
