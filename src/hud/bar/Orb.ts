import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { Shape } from '../../engine/Shape';
import { stopTweens, tween } from '../../engine/tween';

const SIDE = 76;
/** One wave of the surface, and how long it takes to pass. */
const WAVE = 38;
const PASSING = 2400;
const RISING = 300;

/** A glass ball that is as full as life or mana. Its surface moves a little. */
export class Orb extends Group {
  private readonly surface = new Shape();
  private readonly words = new Label({ size: 12, bold: true, color: '#FFFFFF', stroke: 1.6, align: 'center', valign: 'middle' });
  private part = 0;

  constructor(color: string) {
    super();
    this.setSize(SIDE, SIDE);
    this.touchChildren = false;
    this.touchArea = true; // a finger beside the bag would send the hero away
    this.addChild(new Image(`ui:orb:${color}:0`, SIDE, SIDE));
    const liquid = this.addChild(new Image(`ui:orb:${color}:100`, SIDE, SIDE));
    const points: number[] = [-WAVE, 2 * SIDE];
    for (let x = -WAVE; x <= SIDE + WAVE; x += 2) points.push(x, 2 * Math.sin((x / WAVE) * 2 * Math.PI));
    this.surface.polygon([...points, SIDE + WAVE, 2 * SIDE]);
    liquid.mask = this.addChild(this.surface);
    this.addChild(this.words)
      .setPosition(4, 3)
      .setSize(SIDE - 8, SIDE);
    tween(this.surface, { loop: true }).to({ x: WAVE }, PASSING).set({ x: 0 });
    this.level = 0;
  }

  get level(): number {
    return this.part;
  }
  set level(part: number) {
    this.part = part;
    this.surface.y = part >= 1 ? -SIDE : SIDE * (1 - part);
  }

  /** Shows an amount and lets the liquid rise or fall to it. */
  show(now: number, most: number, text: string): void {
    this.words.text = text;
    stopTweens(this);
    tween<Orb>(this).to({ level: most > 0 ? Math.min(1, Math.max(0, now / most)) : 0 }, RISING);
  }
}
