import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { horizontal } from '../../engine/layouts';

const COIN = 'resource/jpg/tt_coin.png';
const START = { left: 'start', center: 'center', right: 'end' } as const;

/** A price with the host's coin: a text, the coin, and what follows it. */
export class PayShowComponent extends Group {
  private isCentred = true;

  constructor() {
    super();
    this.layout = horizontal({ gap: 0 });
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
    this.isCentred = autoCenter;
  }

  /** Stands in the box of a label, as its text did, and is no wider. */
  standFor({ x, y, width, height, align }: Label): void {
    const scale = width > 0 ? Math.min(1, width / this.width) : 1;
    this.layout = horizontal({ gap: 0, align: START[align], cross: this.isCentred ? 'center' : 'start' });
    this.setPosition(x, y).setSize(width / scale, height / scale).scale = scale;
  }
}
