import { Button } from '../../engine/Button';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Rect } from '../../engine/Shape';
import type { UIBase } from '../../ui/UIBase';

export type Choice = readonly [label: string, value: number];

const ROW = 36;

/** Choices that open below a button. A tap beside them closes them again. */
export class DropDown {
  private readonly panel = new Group();

  constructor(
    page: UIBase,
    private readonly button: Button,
    private readonly choices: readonly Choice[],
    chosen: (value: number) => void,
  ) {
    const { panel } = this;
    const beside = panel.addChild(new Rect(page.width, page.height, 0, 0));
    beside.touchEnabled = true;
    beside.on('tap', () => this.open(false));
    const box = panel.addChild(new Group()).setPosition(button.x, button.y + button.height + 4);
    box.addChild(new Image('ui:frame.plain', button.width, ROW * choices.length + 12));
    for (const [at, [label, value]] of choices.entries()) {
      const row = box.addChild(new Button({ text: label, look: 'bare', w: button.width, h: ROW })).setPosition(0, 6 + at * ROW);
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
