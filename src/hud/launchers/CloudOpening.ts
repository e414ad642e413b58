import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Rect } from '../../engine/Shape';
import { tween } from '../../engine/tween';

const PAIRS = 3;
const MIST = 'ui:light:9AA7A3';
const PANEL = 0x1b2932;
/** How far the clouds close in first, and how far they part then. */
const Passage = { in: 25, out: 35 } as const;
const Time = { in: 500, out: 1500 } as const;

/** Clouds that lie over a page when it opens, and part. Touches go through them. */
export class CloudOpening extends Group {
  private readonly ground: Rect;
  private readonly pairs: readonly (readonly [left: Image, right: Image])[];

  constructor(w: number, h: number) {
    super();
    this.setSize(w, h);
    this.touchEnabled = this.touchChildren = false;
    this.ground = this.addChild(new Rect(w, h, PANEL, 0.45));
    const high = (2 * h) / PAIRS;
    const cloud = (x: number, row: number): Image => {
      const image = this.addChild(new Image(MIST, 0.8 * w, high));
      return image.setPosition(x, (row * h) / PAIRS - high / 4);
    };
    this.pairs = Array.from({ length: PAIRS }, (_, row) => [cloud(-0.2 * w, row), cloud(0.4 * w, row)] as const);
    this.mask = this.addChild(new Rect(w, h));
  }

  play(): void {
    for (const [left, right] of this.pairs) {
      const part = (cloud: Image, side: 1 | -1): void =>
        void tween(cloud)
          .to({ x: cloud.x + side * Passage.in }, Time.in)
          .to({ x: cloud.x - side * Passage.out, alpha: 0 }, Time.out);
      part(left, 1);
      part(right, -1);
    }
    tween(this.ground)
      .wait(Time.in)
      .to({ alpha: 0 }, Time.out)
      .call(() => {
        this.visible = false;
      });
  }
}
