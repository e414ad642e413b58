import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { Scroller } from '../engine/Scroller';
import { textStyles } from '../engine/theme';

const EDGE = 18;
const HEAD = 46;

/** A longer text that lies over a page until it is tapped. */
export class TextPanel extends Group {
  private readonly title = new Label(textStyles.heading);
  private readonly text: Label;
  private readonly scroller: Scroller;
  private told = '';

  constructor(width: number, height: number) {
    super();
    this.setSize(width, height);
    this.visible = false;
    this.touchArea = true;
    this.text = new Label({ ...textStyles.normal, pitch: 22, wrap: true });
    this.text.width = width - 2 * EDGE;
    const body = new Group();
    body.addChild(this.text);
    this.scroller = new Scroller(body);
    this.scroller.setPosition(EDGE, HEAD).setSize(width - 2 * EDGE, height - HEAD - EDGE);
    this.addChild(new Image('ui:tip.0', width, height));
    this.addChild(this.title.setPosition(EDGE, 14));
    this.addChild(this.scroller);
    this.on('tap', () => {
      this.visible = false;
    });
  }

  /** Shows a rich text under a title. The same one again puts it away: its button was pressed twice. */
  show(title: string, text: string): void {
    this.visible = !this.visible || title + text !== this.told;
    if (!this.visible) return;
    this.tell(title, text);
    this.scroller.scrollV = 0;
  }

  /** Keeps a text up to date, whether it is open or not. */
  tell(title: string, text: string): void {
    this.told = title + text;
    this.title.text = title;
    this.text.html = text;
  }
}
