import { Group } from './Group';
import { Image } from './Image';
import { Label } from './Label';
import { Rect } from './Shape';
import { Glide, stopTweens, tween } from './tween';

/** Height of a line of words that can be read. */
const WORDS = 24;

export interface ProgressOptions {
  w?: number;
  h?: number;
  /** RRGGBB of the fill. */
  color?: string;
  text?: string;
}

/** Progress, life, experience: a fill that is uncovered from the left, never stretched. */
export class ProgressBar extends Group {
  readonly labelDisplay = new Label({ align: 'center', valign: 'middle', color: '#FFFFFF', bold: true, stroke: 2 });
  private readonly back = new Image('ui:bar');
  private readonly fill: Image;
  private readonly window = new Rect(0, 0);
  private part = 0;
  private readonly glide = new Glide(part => this.uncover(part));

  constructor({ w = 160, h = 12, color = 'F4C566', text = '' }: ProgressOptions = {}) {
    super();
    this.fill = new Image(`ui:bar.fill.${color}`);
    for (const child of [this.back, this.fill, this.window, this.labelDisplay]) this.addChild(child);
    this.fill.mask = this.window;
    this.labelDisplay.text = text;
    this.setSize(w, h);
  }

  /** From 0 to 1; anything else counts as the nearer end. */
  get value(): number {
    return this.part;
  }
  set value(value: number) {
    stopTweens(this.glide);
    this.uncover(value);
  }

  /** Glides to a value within `ms`, unless another one comes before. */
  glideTo(value: number, ms = 300): void {
    stopTweens(this.glide);
    this.glide.at = this.part;
    tween<Glide>(this.glide).to({ at: value }, ms);
  }
  private uncover(value: number): void {
    this.part = Math.max(0, Math.min(1, value || 0));
    this.window.width = this.width * this.part;
  }

  set color(color: string) {
    this.fill.source = `ui:bar.fill.${color}`;
  }
  set text(text: string) {
    this.labelDisplay.text = text;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (!this.window) return;
    const { width, height } = this;
    this.back.setSize(width, height);
    this.fill.setSize(width, height);
    this.window.setSize(width * this.part, height);
    // The words may stand out of a thin bar.
    const room = Math.max(height, WORDS);
    this.labelDisplay.setPosition(0, (height - room) / 2).setSize(width, room);
    this.labelDisplay.size = Math.max(11, height - 3);
  }
}
