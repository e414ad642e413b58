import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';

/** A bar over a figure. Its pictures are shared by all, and only the length of its fill changes. */
export class LifeBar extends Group {
  private readonly fill: Image;
  private overlay: Image | null = null;

  constructor(
    picture: string,
    private readonly wide: number,
    private readonly high: number,
  ) {
    super();
    this.setSize(0, 0);
    this.touchChildren = false;
    this.addChild(new Image('empty_blood', wide, high)).x = -wide / 2;
    this.fill = this.addChild(new Image(picture, wide, high));
    this.fill.x = -wide / 2;
  }

  /** Life from 0 to 1, and on demand a shield that reaches further. Without a maximum nothing is full. */
  show(current: number, maximum: number, shield = 0): void {
    const whole = maximum + shield;
    this.fill.scaleX = part(current, whole);
    if (shield > 0 && !this.overlay) {
      this.overlay = this.addChildAt(new Image('purple_green', this.wide, this.high), 1);
      this.overlay.x = -this.wide / 2;
    }
    if (shield <= 0) {
      this.overlay?.dispose();
      this.overlay = null;
    } else this.overlay!.scaleX = part(current + shield, whole);
  }

  get parts(): { life: number; shield: number } {
    return { life: this.fill.scaleX, shield: this.overlay?.scaleX ?? 0 };
  }
}

const part = (value: number, whole: number): number => (whole > 0 ? Math.max(0, Math.min(1, value / whole)) : 0);
