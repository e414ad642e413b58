import { Capability } from '../core/Capability';
import { gd } from '../core/live';
import type { Point } from '../engine/DisplayObject';
import type { List } from '../engine/List';
import { actsAtOnce, DoubleTap } from './DoubleTap';
import type { CellRecord } from './item/CellRecord';
import type { UIBase } from './UIBase';

/** Items in the player's own lists: the second tap on the same one acts, a single one shows what it is. */
export class ItemTaps {
  private readonly taps: DoubleTap;
  private point: Point = { x: 0, y: 0 };

  constructor(
    window: UIBase,
    list: List,
    private readonly tipMode?: number,
  ) {
    this.taps = new DoubleTap(window);
    window.listen(list, 'begin', touch => {
      this.point = { x: touch.stageX, y: touch.stageY };
    });
  }

  /** Some windows can be told that one tap is enough. */
  tap(record: CellRecord, act: () => void, atOnce = false): void {
    const { x, y } = this.point;
    const tell = () => Capability.mobileUI && gd.bag.clickHandler(record, x, y, this.tipMode);
    this.taps.either(record.lid?.toString() ?? '', act, tell, atOnce || actsAtOnce());
  }
}
