import { Capability } from '../core/Capability';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import type { Point } from '../engine/DisplayObject';
import type { List } from '../engine/List';
import { DragManager } from './DragManager';
import type { CellRecord } from './item/CellRecord';
import type { UIBase } from './UIBase';

const PAUSE = 400;

/** Items in the player's own lists: the second tap on the same one acts, a single one shows what it is. */
export class ItemTaps {
  private pending = '';
  private timer = 0;
  private point: Point = { x: 0, y: 0 };

  constructor(
    private readonly window: UIBase,
    list: List,
  ) {
    window.listen(list, 'begin', touch => {
      this.point = { x: touch.stageX, y: touch.stageY };
    });
  }

  tap(record: CellRecord, act: () => void): void {
    if (gd.arpgInst.clickType === 2) {
      DragManager.instance.stopEvent();
      return act();
    }
    const key = record.lid?.toString() ?? '';
    clock.cancel(this.timer);
    if (this.pending === key) {
      this.pending = '';
      return act();
    }
    if (!this.pending && DragManager.instance._touchStatus) return;
    this.pending = key;
    const { x, y } = this.point;
    this.timer = this.window.after(PAUSE, () => {
      this.pending = '';
      if (Capability.mobileUI) gd.bag.clickHandler(record, x, y);
    });
  }
}
