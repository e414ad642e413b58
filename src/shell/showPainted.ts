import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { paintQueue, pictureCount } from '../engine/pictures';

/** Frames until what a new screen needs has been asked for, and the time after which it shows as it is. */
const FIRST_FRAMES = 3;
const PATIENCE = 5000;
/** Nothing moves meanwhile: painting may take most of each frame. */
const PAINTING = 40;

/** Shows the parts of a screen when their pictures are painted: words never stand there without their plates. */
export function showPainted(parts: readonly DisplayObject[]): void {
  for (const part of parts) part.alpha = 0;
  const late = clock.now + PATIENCE;
  let frames = 0;
  const look = (now: number) => {
    paintQueue(PAINTING);
    if (now < late && (++frames < FIRST_FRAMES || pictureCount().waiting > 0)) return;
    clock.offFrame(look);
    for (const part of parts) part.alpha = 1;
  };
  clock.onFrame(look);
}
