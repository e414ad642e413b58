import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { ease, stopTweens, tween } from '../../engine/tween';

const SIZE = 34;
const BEAT = 500;

/** A hand that points at what comes next. It moves only while it is seen. */
export class PointingHand extends Group {
  private readonly hand = new Image('ui:arrow.right', SIZE, SIZE);

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.addChild(this.hand);
    this.points = false;
  }

  get points(): boolean {
    return this.visible;
  }
  set points(on: boolean) {
    const { hand } = this;
    stopTweens(hand);
    this.visible = on;
    if (!on) return;
    Object.assign(hand, { x: 0, scale: 1.1 });
    tween(hand, { loop: true }).to({ x: 10, scale: 1 }, BEAT, ease.quad.inOut).to({ x: 0, scale: 1.1 }, BEAT, ease.quad.inOut);
  }
}
