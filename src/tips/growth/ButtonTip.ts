import { PanelTip } from '../PanelTip';

const MARGIN = 20;
const TOP = 3;
/** The middle of a button from its corner. */
const BUTTON = { x: 30, y: 32 };

/** A tooltip of a button: its middle stands on the button's, as far as the stage allows. */
export abstract class ButtonTip extends PanelTip {
  override updatePosition(width: number, height: number): void {
    const x = this.showX + BUTTON.x - this.width / 2;
    const y = this.showY + BUTTON.y - this.height / 2;
    const within = (value: number, most: number, least: number) => Math.round(Math.max(least, Math.min(value, most)));
    this.setPosition(within(x, width - this.width - MARGIN, MARGIN), within(y, height - this.height - MARGIN, TOP));
  }
}
