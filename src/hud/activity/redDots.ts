import type { ActiveButtonRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { ActivityModel } from '../../net/modules/ActivityModel';
import type { ActiveButton } from './ActiveButton';
import type { ButtonFace } from './ButtonFace';

/** Windows that show the activities of one group. */
const HUBS = [825, 339, 536];

/** What wears the marks. */
type Marked = ButtonFace & { showSuperVipSpecial?(on: boolean): void };

export const redDots = {
  /** Some button has a red dot. */
  rightBtnsHint: false,

  specialOper(row: ActiveButtonRow, button?: Marked): boolean {
    return false;
  },

  /** Asks the server for the activities behind the buttons. */
  requestActivityDate(buttons: readonly ActiveButton[]): void {
    for (const { btnMsg } of buttons) {
      const [window, group] = splitNum(btnMsg.data);
      if (group && HUBS.includes(window!)) ActivityModel.ins().send3(group);
    }
  },
};
