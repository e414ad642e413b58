import { Label } from '../engine/Label';
import { Html } from '../util/Html';
import { TipBase } from './TipBase';

const SIDE = 14;
const WIDEST = 300;

/** A tooltip that shows one rich text, as wide as its longest line. */
export class NormalTips extends TipBase {
  private readonly label = new Label({ pitch: 21, color: '#F4EAD3' });

  protected override createChildren(): void {
    super.createChildren();
    this.addChild(this.label).setPosition(SIDE, SIDE - 4);
  }

  protected get text(): string {
    return String(this.data);
  }

  protected override draw(): void {
    const { label } = this;
    label.runs = Html.toEle(this.text);
    label.style({ wrap: false }).width = Number.NaN;
    if (label.textWidth > WIDEST) label.style({ wrap: true }).width = WIDEST;
    this.setSize(label.width + 2 * SIDE, label.height + 2 * SIDE - 8);
    this.ground.setSize(this.width, this.height);
  }
}

/** Buffs and lists of attributes. */
export class NormalTips2 extends NormalTips {}

/** The bonus of an icon in a row of bonuses. */
export class NormalTips3 extends NormalTips {
  protected override get text(): string {
    return (this.data as { attr: string }).attr;
  }
}

/** Skills of flying swords. */
export class NormalTips4 extends NormalTips {}
