import { DisplayObject } from '../engine/DisplayObject';
import { renderer, type SpriteView, type Texture } from '../engine/view';

/** Shows one frame of one layer. */
export class CustomMovie extends DisplayObject {
  frame: Texture | null = null;
  flip = false;

  constructor() {
    super(renderer.sprite());
    this.touchEnabled = false;
  }

  /** Shows a frame, which knows its place around the foot point; none shows nothing. */
  setFrame(frame: Texture | null, flip = false): void {
    if (this.disposed) return;
    this.frame = frame;
    (this.view as SpriteView).texture = frame ?? renderer.empty;
    if (flip === this.flip) return;
    this.flip = flip;
    this.placeView();
  }

  protected override placeView(): void {
    this.view.scale.set(this.flip ? -this.scaleX : this.scaleX, this.scaleY);
  }
}
