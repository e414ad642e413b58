import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { Html } from '../../util/Html';

const BAND = 30;
/** How far the dark band reaches beyond the text on both sides together. */
const FADE = 120;

/** One line of text on a dark band that fades to both sides. Its middle lies on x = 0, and no touch sticks to it. */
export class NoticeLine extends Group {
  readonly band = this.addChild(new Image('ui:toast'));
  readonly label = this.addChild(new Label({ size: 16, stroke: 1, valign: 'middle' }));

  constructor(private readonly bandWidth = 0) {
    super();
    this.touchEnabled = false;
    this.touchChildren = false;
  }

  /** Shows a rich text; runs without a colour of their own take `color`. */
  setText(text: string, color: number | string = '#F4EAD3'): this {
    this.label.style({ color });
    this.label.runs = Html.toEle(text);
    const width = this.label.textWidth;
    const band = this.bandWidth || width + FADE;
    this.band.setPosition(-Math.round(band / 2), 0).setSize(band, BAND);
    this.label.setPosition(-Math.round(width / 2), 0).setSize(width, BAND);
    return this;
  }
}
