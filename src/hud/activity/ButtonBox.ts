import type { ActiveButtonRow } from '../../config/rows';
import type { Group } from '../../engine/Group';
import { ActiveButton } from './ActiveButton';
import { redDots } from './redDots';

const COLUMNS = 4;
const WIDTH = 75;
/** The first button stands so far inside. */
const INSET = 37;

/** Activity buttons in lines of four. */
export class ButtonBox {
  readonly buttons = new Map<number, ActiveButton>();
  /** Of all lines. */
  height = 0;

  constructor(
    private readonly group: Group,
    private readonly lineHeight: number,
  ) {}

  /** Shows the buttons of these rows, and no others. A line makes room for the captions below its icons. */
  fill(rows: readonly ActiveButtonRow[], boxed = false): void {
    for (const button of this.buttons.values()) button.dispose();
    this.buttons.clear();
    this.height = WIDTH;
    for (let first = 0, top = 0; first < rows.length; first += COLUMNS) {
      let captions = 0;
      for (const [column, row] of rows.slice(first, first + COLUMNS).entries()) {
        const button = this.group.addChildAt(new ActiveButton(row), 0);
        button._isBoxIcon = boxed;
        button.setPosition(column * WIDTH + INSET, top + INSET);
        this.buttons.set(row.id, button);
        captions = Math.max(captions, button.captionHeight);
      }
      this.height = top + WIDTH + captions;
      top += this.lineHeight + captions;
    }
    this.checkAllButtonAngle();
  }

  checkAllButtonAngle(): void {
    for (const button of [...this.buttons.values()]) redDots.specialOper(button.btnMsg, button);
  }
}
