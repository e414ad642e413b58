import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { ItemRenderer } from '../engine/List';
import { getCol } from './logic/colours';

const WIDTH = 558;

/** One line on a strip: the countdown of instance maps. */
export class CommonInsTimeOut extends ItemRenderer<string> {
  private readonly label = new Label({ size: 16, color: getCol(80), align: 'center' });

  constructor() {
    super();
    this.width = WIDTH;
    this.touchEnabled = this.touchChildren = false;
    this.addChild(new Image('com_txt_bgi1', WIDTH));
    this.addChild(this.label).y = 9;
    this.label.width = WIDTH;
  }

  /** An empty text leaves the last one standing. */
  protected override dataChanged(): void {
    if (this.data) this.label.text = this.data;
  }
}
