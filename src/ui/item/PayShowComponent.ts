import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { horizontal } from '../../engine/layouts';

const COIN = 'resource/jpg/tt_coin.png';

/** A price with the host's coin: a text, the coin, and what follows it. */
export class PayShowComponent extends Group {
  constructor() {
    super();
    this.layout = horizontal({ gap: 0, align: 'center' });
    this.touchEnabled = false;
    this.touchChildren = false;
  }

  /** The separator in the text marks the coin's place. */
  setContent(content: string, separator = '', size = 14, color: number | string = '#F4EAD3', autoCenter = true): void {
    this.disposeChildren();
    const [before, after] = separator ? content.split(separator) : [content];
    if (before) this.addChild(new Label({ text: before, size, color }));
    this.addChild(new Image(COIN, size, size));
    if (after) this.addChild(new Label({ text: after, size, color }));
    this.horizontalCenter = 0;
    this.verticalCenter = autoCenter ? 0 : undefined;
  }
}
