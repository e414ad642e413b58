import type { Label } from '../../engine/Label';
import { Rect } from '../../engine/Shape';
import { stopTweens, tween } from '../../engine/tween';

/** Lets a text that is wider than its place run through it without end; one that fits stands still in the middle. */
export function marquee(label: Label, left: number, width: number, ms = 7000): void {
  stopTweens(label);
  if (!label.mask && label.parent) {
    const window = label.parent.addChild(new Rect(width, label.height));
    window.touchEnabled = false;
    window.setPosition(left, label.y);
    label.mask = window;
  }
  const over = label.textWidth - width;
  label.x = left + Math.max(0, -over / 2);
  if (over <= 0) return;
  tween(label, { loop: true })
    .wait(800)
    .to({ x: left - label.textWidth }, ms * 0.6)
    .set({ x: left + width })
    .to({ x: left }, ms * 0.4);
}
