import { Button } from '../engine/Button';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Rect } from '../engine/Shape';
import type { UIBase } from './UIBase';

export type Option = readonly [label: string, value: number];

const ROW = 36;
const GAP = 4;
const EDGE = 6;
/** More choices than these stand in two columns. */
const MOST = 8;

/** Choices that open below a button, or above it where that has no room. A tap beside them closes them again. */
export class DropDown {
  private readonly panel = new Group();

  constructor(
    page: UIBase,
    private readonly button: Button,
    private readonly choices: readonly Option[],
    chosen: (value: number) => void,
  ) {
    const { panel } = this;
    const beside = panel.addChild(new Rect(page.width, page.height, 0, 0));
    beside.touchEnabled = true;
    beside.on('tap', () => this.open(false));
    const { x, y, width, height } = button;
    const rows = choices.length > MOST ? Math.ceil(choices.length / 2) : choices.length;
    const high = ROW * rows + 2 * EDGE;
    const isBelow = y + height + GAP + high <= page.height;
    const box = panel.addChild(new Group()).setPosition(x, isBelow ? y + height + GAP : y - GAP - high);
    box.addChild(new Image('ui:frame.plain', width * Math.ceil(choices.length / rows), high));
    for (const [at, [label, value]] of choices.entries()) {
      const row = box
        .addChild(new Button({ text: label, look: 'bare', w: width, h: ROW }))
        .setPosition(width * Math.floor(at / rows), EDGE + (at % rows) * ROW);
      row.on('tap', () => {
        this.show(value);
        this.open(false);
        chosen(value);
      });
    }
    page.addChild(panel);
    this.open(false);
    page.addAutoEventListener(() => this.open(!panel.visible), button);
  }

  /** Writes a choice on the button. */
  show(value: number): void {
    const label = this.choices.find(choice => choice[1] === value)?.[0];
    if (label) this.button.label = `${label} ▾`;
  }
  private open(on: boolean): void {
    this.panel.visible = on;
  }
}
