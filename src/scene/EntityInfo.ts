import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { Rect } from '../engine/Shape';

/** How high above the foot point the life bar of a person stands. */
const BAR_Y = -80;
const BAR_WIDTH = 48;

/** The lines over a figure, from the bar upwards. */
export type InfoLine = 'NICKNAME' | 'UNIONNAME' | 'TITLE';
const LINES: readonly InfoLine[] = ['NICKNAME', 'UNIONNAME', 'TITLE'];
const PITCH = 17;

/** Name, guild, title and life over a figure. It stands in a layer of its own, so that no figure hides it. */
export class EntityInfo extends Group {
  private readonly lines = new Map<InfoLine, Label>();
  private readonly bar = new Group();
  private readonly fill: Image;
  private readonly window = new Rect(BAR_WIDTH, 6);
  /** How much higher than a person the figure is. */
  private height0 = 0;

  constructor(barColor = 'CF4330') {
    super();
    this.touchChildren = false;
    this.fill = new Image(`ui:life:${barColor}`, BAR_WIDTH, 6);
    for (const part of [new Image('ui:life', BAR_WIDTH, 6), this.fill, this.window]) this.bar.addChild(part);
    this.fill.mask = this.window;
    this.bar.visible = false;
    this.addChild(this.bar);
  }

  setText(line: InfoLine, text: string, color: number | string = '#F4EAD3'): void {
    let label = this.lines.get(line);
    if (!label) this.lines.set(line, (label = this.addChild(new Label({ size: 13, stroke: 1.5, align: 'center' }))));
    label.style({ color });
    label.text = text;
    this.arrange0();
  }

  setColor(line: InfoLine, color: number | string): void {
    this.lines.get(line)?.style({ color });
  }

  /** Life as a part of the whole; a maximum of 0 shows an empty bar. */
  setBlood(life: number, maximum: number, shown: boolean, shield = 0): void {
    const whole = maximum + shield;
    this.bar.visible = shown;
    this.window.width = BAR_WIDTH * (whole > 0 ? Math.max(0, Math.min(1, life / whole)) : 0);
    this.arrange0();
  }

  /** Makes room for a taller figure or a rider. */
  set tall(extra: number) {
    this.height0 = extra;
    this.arrange0();
  }

  /** Stacks what is shown, from the bar upwards. */
  private arrange0(): void {
    let y = BAR_Y - this.height0;
    this.bar.setPosition(-BAR_WIDTH / 2, y);
    if (!this.bar.visible) y += 8;
    for (const line of LINES) {
      const label = this.lines.get(line);
      if (!label?.text) continue;
      y -= PITCH;
      label.setPosition(Math.round(-label.textWidth / 2), y);
    }
  }
}
