import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label, type LabelOptions } from '../engine/Label';

const FILLED = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/** Words on a dark band, for what stands on pictures. Without words there is no band. */
export class Plaque extends Group {
  private readonly band = this.addChild(Object.assign(new Image('ui:toast'), FILLED));
  private readonly label: Label;

  constructor(look: LabelOptions) {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.label = this.addChild(Object.assign(new Label({ align: 'center', valign: 'middle', stroke: 1, ...look }), FILLED));
    this.text = look.text;
  }

  get text(): string {
    return this.label.text;
  }
  set text(text: string | number | null | undefined) {
    this.label.text = text;
    this.band.visible = this.text !== '';
  }
  set html(markup: string) {
    this.label.html = markup;
    this.band.visible = this.text !== '';
  }
  set color(color: number | string) {
    this.label.color = color;
  }
}
