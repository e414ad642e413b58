import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';

const BAND = 30;
/** How far the dark band reaches beyond the text on both sides together. */
const FADE = 120;

/** One line of text on a dark band that fades to both sides. Its middle lies on x = 0, and no touch sticks to it. */
export class NoticeLine extends Group {
  readonly band = this.addChild(new Image('ui:toast'));
  readonly label = this.addChild(new Label({ size: 16, stroke: 1, align: 'center', valign: 'middle' }));

  /** How high the line is with all its rows. */
  high = BAND;

  /** A band of a fixed width, and the room for the text: a longer one goes on in a second row. */
  constructor(
    private readonly bandWidth = 0,
    private readonly room = Number.POSITIVE_INFINITY,
  ) {
    super();
    this.touchEnabled = false;
    this.touchChildren = false;
  }

  /** Shows a rich text; runs without a colour of their own take `color`. */
  setText(text: string, color: number | string = '#F4EAD3'): this {
    this.label.style({ color });
    this.label.wrap = false;
    this.label.html = text;
    if (this.label.textWidth > this.room) {
      this.label.width = this.room;
      this.label.wrap = true;
    }
    const width = this.label.textWidth;
    this.high = Math.max(BAND, this.label.textHeight + 8);
    const band = this.bandWidth || width + FADE;
    this.band.setPosition(-Math.round(band / 2), 0).setSize(band, this.high);
    this.label
      .setPosition(-Math.round((this.label.wrap ? this.room : width) / 2), 0)
      .setSize(this.label.wrap ? this.room : width, this.high);
    return this;
  }
}
