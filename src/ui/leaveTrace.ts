import { guarded } from '../engine/clock';
import { DisplayObject } from '../engine/DisplayObject';
import type { Group } from '../engine/Group';
import { ease, tween } from '../engine/tween';
import { canPaint, renderer, type SpriteView, type Texture } from '../engine/view';

/** Room for what stands out of a window: its close button and the light around it. */
const AROUND = 24;
const FADE = 100;

/** The picture of something that is gone already. */
class Trace extends DisplayObject {
  private readonly texture: Texture;

  constructor({ view, width, height }: Group) {
    super(renderer.sprite());
    this.touchEnabled = false;
    this.texture = renderer.snapshot(view, -AROUND, -AROUND, width + 2 * AROUND, height + 2 * AROUND);
    (this.view as SpriteView).texture = this.texture;
  }

  override dispose(): void {
    if (this.disposed) return;
    super.dispose();
    this.texture.destroy(true);
  }
}

/** A window that closes is gone at once; for a moment its picture shrinks and fades where it was. */
export function leaveTrace(window: Group): void {
  const { parent, x, y, width, height } = window;
  if (!canPaint || !parent || !window.visible || width < 1 || height < 1) return;
  guarded('the trace of a window', () => {
    const trace = parent.addChildAt(new Trace(window), parent.getChildIndex(window));
    trace.anchorOffsetX = width / 2 + AROUND;
    trace.anchorOffsetY = height / 2 + AROUND;
    trace.setPosition(x + width / 2, y + height / 2);
    tween(trace)
      .to({ alpha: 0, scale: 0.96 }, FADE, ease.quad.in)
      .call(() => trace.dispose());
  });
}
