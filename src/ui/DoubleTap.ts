import { Capability } from '../core/Capability';
import { gd, tips } from '../core/live';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Logic } from '../util/Logic';
import { DragManager } from './DragManager';
import type { CellRecord } from './item/CellRecord';

const WAIT = 400;
/** Kinds of tooltips; the modes of what the player wears, and of what lies in a bag. */
export const TIP = { piece: 0, item: 1 } as const;
export const OWN = 2;
export const IN_BAG = 1;

/** The player has chosen that one tap acts. */
export const actsAtOnce = (): boolean => gd.arpgInst.clickType === 2;

/** Tells a second tap on the same thing from a single one. What has acted leaves nothing on the mouse. */
export class DoubleTap {
  private pending = '';
  private timer = 0;

  /** The waiting ends with a page, where one is given. */
  constructor(private readonly page: { after(ms: number, run: () => void): number } = clock) {}

  /** Shows what the thing is at a single tap. On a desktop the pointer has told already. */
  tap(key: string, act: () => void, tell: () => void): void {
    this.either(key, act, () => Capability.mobileUI && tell());
  }

  /** Does one thing at a second tap, or at the first one, and another thing when there was only one. */
  either(key: string, act: () => void, single: () => void, atOnce = false): void {
    if (!atOnce && !this.pending && DragManager.instance._touchStatus) return;
    clock.cancel(this.timer);
    const acts = atOnce || this.pending === key;
    this.pending = acts ? '' : key;
    if (acts) {
      tips.closeTip();
      act();
      return DragManager.instance.stopEvent();
    }
    this.timer = this.page.after(WAIT, () => {
      this.pending = '';
      single();
      if (!Capability.mobileUI) DragManager.instance.pickUp();
    });
  }

  /** The same for the piece of a cell, which tells about itself. A cell without one does nothing. */
  piece(record: CellRecord, cell: DisplayObject, act: () => void, kind: number = TIP.piece, mode: number | null = OWN): void {
    if (!record.config) return;
    const { x, y } = cell.localToGlobal(cell.width, 0);
    this.tap(String(record.lid ?? record.itemId), act, () => tips.showTips(kind, Logic.getEquipCopy(record, x, y), mode ?? undefined));
  }
}
