import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import type { Stage } from '../engine/Stage';
import { MessageHandler, type Request } from '../net/MessageHandler';
import { PopUpBase } from './PopUpBase';

/** A second tap sooner than this belongs to the first one. */
const DOUBLE = 400;
/** Some requests get no answer. */
const PATIENCE = 1000;
const FINGER = 24;

const isInWindow = (object: DisplayObject | null): boolean => !!object && (object instanceof PopUpBase || isInWindow(object.parent));

/** What a tap in a window asks of the zone is asked once: its place rests until the answer has come, and for a moment at least. */
export function pressOnce(stage: Stage): void {
  let last: { x: number; y: number; at: number; request: Request } | undefined;
  const rests = (x: number, y: number): boolean => {
    if (!last || Math.hypot(x - last.x, y - last.y) > FINGER) return false;
    const age = clock.now - last.at;
    return age < DOUBLE || (age < PATIENCE && !last.request.answered);
  };
  stage.touches.takes = (target, x, y, tap) => {
    if (rests(x, y)) return;
    const handler = MessageHandler.Instance;
    const before = handler.asked;
    handler.pressing = isInWindow(target);
    tap();
    const request = handler.pressing && handler.asked !== before ? handler.asked : undefined;
    handler.pressing = false;
    if (request) last = { x, y, at: clock.now, request };
  };
}
