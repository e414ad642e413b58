import { Group } from '../engine/Group';
import { Label, type LabelOptions } from '../engine/Label';
import { Rect } from '../engine/Shape';
import { stopTweens, tween } from '../engine/tween';

/** How one that is too long runs, in milliseconds: it stands, runs out, and comes in again; without `back` as fast as it went. */
interface Course {
  pause: number;
  out: number;
  back?: number;
}
const USUAL: Course = { pause: 800, out: 4000, back: 3000 };

/** One line of text with a place of its own. One that is too long for it runs through it without end. */
export class Ticker extends Group {
  readonly label: Label;
  private readonly window = new Rect(0, 0);

  constructor(
    { text = '', align = 'left', ...look }: LabelOptions = {},
    private readonly course = USUAL,
  ) {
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
    const { text: before } = this.label;
    this.label.text = text;
    // A cell that is drawn anew doesn't take a long name back to its beginning.
    if (this.label.text !== before) this.run();
  }

  set html(markup: string) {
    this.label.html = markup;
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
    const { pause, out, back } = this.course;
    const isCentred = this.align === 'center' && (free > 0 || !back);
    const x = isCentred ? Math.floor(free / 2) : free > 0 && this.align === 'right' ? free : 0;
    label.x = x;
    if (free >= 0 || !this.stage) return;
    const end = -label.textWidth - 5;
    tween(label, { loop: true })
      .wait(pause)
      .to({ x: end }, out)
      .set({ x: width })
      .to({ x }, back ?? (out * (width - x)) / (x - end));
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
