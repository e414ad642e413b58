import type { SheetFrame } from '../engine/Clip';
import { DisplayObject } from '../engine/DisplayObject';
import { renderer, type SpriteView } from '../engine/view';

/** Shows one frame of one layer. */
export class CustomMovie extends DisplayObject {
  frame: SheetFrame | null = null;
  flip = false;

  constructor() {
    super(renderer.sprite());
    this.touchEnabled = false;
  }

  /** Shows a frame around the foot point; none shows nothing. */
  setFrame(frame: SheetFrame | null, flip = false): void {
    if (this.disposed) return;
    this.frame = frame;
    this.flip = flip;
    const view = this.view as SpriteView;
    view.texture = frame?.texture ?? renderer.empty;
    if (!frame) return;
    view.pivot.set(-frame.x, -frame.y);
    view.scale.set(flip ? -this.scaleX : this.scaleX, this.scaleY);
  }

  /** Frames bring their own anchor. */
  protected override placeView(): void {
    this.view.scale.set(this.flip ? -this.scaleX : this.scaleX, this.scaleY);
  }
}
