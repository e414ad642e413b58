import { Capability } from '../core/Capability';
import { tips } from '../core/live';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { DragManager } from '../ui/DragManager';
import type { CellRecord } from '../ui/item/CellRecord';
import type { UIBase } from '../ui/UIBase';
import { Logic } from '../util/Logic';

const WAIT = 400;
/** Kinds of tooltips; the mode of what the player owns. */
export const TIP = { piece: 0, item: 1 } as const;
export const OWN = 2;

/** Tells a second tap on the same thing from a single one, which shows what the thing is. */
export class DoubleTap {
  private pending = '';
  private timer = 0;

  constructor(private readonly page: UIBase) {}

  /** On a desktop the pointer has told already. */
  tap(key: string, act: () => void, tell: () => void): void {
    this.either(key, act, () => Capability.mobileUI && tell());
  }

  /** Does one thing at a second tap, and another one when there was only one. */
  either(key: string, act: () => void, single: () => void): void {
    clock.cancel(this.timer);
    if (this.pending === key) {
      this.pending = '';
      return act();
    }
    if (!this.pending && DragManager.instance._touchStatus) return;
    this.pending = key;
    this.timer = this.page.after(WAIT, () => {
      this.pending = '';
      single();
    });
  }

  /** The same for the piece of a cell, which tells about itself. A cell without one does nothing. */
  piece(record: CellRecord, cell: DisplayObject, act: () => void, kind: number = TIP.piece, mode: number | null = OWN): void {
    if (!record.config) return;
    const { x, y } = cell.localToGlobal(cell.width, 0);
    this.tap(String(record.lid ?? record.itemId), act, () => tips.showTips(kind, Logic.getEquipCopy(record, x, y), mode ?? undefined));
  }
}
