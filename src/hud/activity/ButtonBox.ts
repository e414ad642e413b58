import type { ActiveButtonRow } from '../../config/rows';
import type { Group } from '../../engine/Group';
import { ActiveButton } from './ActiveButton';
import { redDots } from './redDots';

const COLUMNS = 4;
const WIDTH = 75;
/** The first button stands so far inside. */
const INSET = 37;

/** Activity buttons in rows of four. */
export class ButtonBox {
  readonly buttons = new Map<number, ActiveButton>();

  constructor(
    private readonly group: Group,
    private readonly rowHeight: number,
  ) {}

  /** How many lines lie below the first. */
  get lines(): number {
    return Math.floor((this.buttons.size - 1) / COLUMNS);
  }

  /** Shows the buttons of these rows, and no others. */
  fill(rows: readonly ActiveButtonRow[], boxed = false): void {
    for (const button of this.buttons.values()) button.dispose();
    this.buttons.clear();
    for (const row of rows) {
      const place = this.buttons.size;
      const button = this.group.addChildAt(new ActiveButton(row), 0);
      button._isBoxIcon = boxed;
      button.setPosition((place % COLUMNS) * WIDTH + INSET, Math.floor(place / COLUMNS) * this.rowHeight + INSET);
      this.buttons.set(row.id, button);
    }
    this.checkAllButtonAngle();
  }

  checkAllButtonAngle(): void {
    for (const button of [...this.buttons.values()]) redDots.specialOper(button.btnMsg, button);
  }
}
