import { Group } from '../engine/Group';
import { Label, type LabelOptions } from '../engine/Label';
import { Rect } from '../engine/Shape';
import { stopTweens, tween } from '../engine/tween';

const PAUSE = 800;
const OUT = 4000;
const IN = 3000;

/** One line of text with a place of its own. One that is too long for it runs through it without end. */
export class Ticker extends Group {
  readonly label: Label;
  private readonly window = new Rect(0, 0);

  constructor({ text = '', align = 'left', ...look }: LabelOptions = {}) {
    super();
    this.touchChildren = false;
    this.align = align;
    this.label = this.addChild(new Label(look));
    this.addChild(this.window);
    this.label.mask = this.window;
    this.text = text;
  }
  private readonly align: NonNullable<LabelOptions['align']>;

  get text(): string {
    return this.label.text;
  }
  set text(text: string | number | null | undefined) {
    this.label.text = text;
    this.run();
  }

  get color(): number | string {
    return this.label.color;
  }
  set color(color: number | string) {
    this.label.color = color;
  }

  /** Begins anew: in its place when it fits, else running. */
  private run(): void {
    const { label, width } = this;
    const free = width - label.textWidth;
    stopTweens(label);
    label.x = free <= 0 || this.align === 'left' ? 0 : this.align === 'right' ? free : Math.floor(free / 2);
    if (free >= 0 || !this.stage) return;
    tween(label, { loop: true })
      .wait(PAUSE)
      .to({ x: -label.textWidth - 5 }, OUT)
      .set({ x: width })
      .to({ x: 0 }, IN);
  }

  protected override measureWidth(): number {
    return this.label?.textWidth ?? 0;
  }
  protected override measureHeight(): number {
    return this.label?.textHeight ?? 0;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (!this.window) return;
    this.window.setSize(this.width, this.height);
    this.run();
  }

  protected override onAdded(): void {
    this.window.setSize(this.width, this.height);
    this.run();
  }
  protected override onRemoved(): void {
    stopTweens(this.label);
  }
}
