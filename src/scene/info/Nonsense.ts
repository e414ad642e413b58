import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';

const PADDING = 9;

/** What a figure says, in a bubble over its head. */
export class Nonsense extends Group {
  static readonly w = 170;

  private readonly ground = this.addChild(new Image('ui:tip.0'));
  private readonly words = this.addChild(new Label({ size: 14, color: '#F4EAD3', wrap: true, align: 'center' }));
  private timer = 0;

  constructor() {
    super();
    this.touchChildren = false;
    this.words.width = Nonsense.w - 2 * PADDING;
    this.words.setPosition(PADDING, PADDING);
  }

  /** Shows a text for some milliseconds, with its lower edge on the bubble's place. */
  talkRoleNonsense(text: string, ms: number): void {
    this.words.html = text;
    const high = this.words.textHeight + 2 * PADDING;
    const wide = Math.min(Nonsense.w, this.words.textWidth + 2 * PADDING);
    this.ground.setSize(wide, high).setPosition((Nonsense.w - wide) / 2, 0);
    this.setSize(Nonsense.w, high).anchorOffsetY = high;
    this.visible = true;
    clock.cancel(this.timer);
    this.timer = this.after(ms, () => (this.visible = false));
  }
}
