import { Capability } from '../core/Capability';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import type { Point } from '../engine/DisplayObject';
import type { List } from '../engine/List';
import { DragManager } from '../ui/DragManager';
import type { UIBase } from '../ui/UIBase';
import type { BagRecord } from './RealBagEquipRender';

const PAUSE = 400;

/** The second tap on the same item acts; a single one shows what it is. */
export class DoubleTap {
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

  tap(record: BagRecord, act: () => void): void {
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
