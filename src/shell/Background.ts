import type { Painting } from '../art/Painting';
import { js_gameVars } from '../core/settings';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { hasFile, pictureFor } from './pictureFor';

/** The ground of a screen: the operator's picture, or the house's own scenery painted at the size of the stage. */
export class Background extends Group {
  private readonly picture = this.addChild(new Image());

  constructor(
    private readonly file: string | undefined,
    private readonly scenery: (w: number, h: number) => Painting,
  ) {
    super();
    this.picture.touchEnabled = false;
    this.picture.on('complete', () => this.keepProportions());
  }

  /** Whether the operator brings the picture. */
  get isFile(): boolean {
    return hasFile(this.file);
  }

  fit(width: number, height: number): void {
    this.setSize(width, height);
    // At once: the screen before stands until then, not a dark one.
    this.picture.source = pictureFor(this.file, { ...this.scenery(width, height), sharpness: 1 }, 'atOnce');
    this.picture.setPosition(0, 0).setSize(width, height);
    this.keepProportions();
  }

  /** With `bgfix` a picture of the operator is never stretched: it fills the height and stands in the middle. */
  private keepProportions(): void {
    const { naturalWidth, naturalHeight } = this.picture;
    if (!js_gameVars.bgfix || !this.isFile || !naturalHeight) return;
    this.picture.width = (naturalWidth * this.height) / naturalHeight;
    this.picture.x = Math.floor((this.width - this.picture.width) / 2);
  }
}
