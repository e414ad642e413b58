import { Capability } from '../core/Capability';
import { clock } from '../engine/clock';
import { DragManager } from '../ui/DragManager';
import type { UIBase } from '../ui/UIBase';

const WAIT = 400;

/** Tells a second tap on the same thing from a single one, which shows what the thing is. */
export class DoubleTap {
  private pending = '';
  private timer = 0;

  constructor(private readonly page: UIBase) {}

  tap(key: string, act: () => void, tell: () => void): void {
    clock.cancel(this.timer);
    if (this.pending === key) {
      this.pending = '';
      return act();
    }
    if (!this.pending && DragManager.instance._touchStatus) return;
    this.pending = key;
    this.timer = this.page.after(WAIT, () => {
      this.pending = '';
      if (Capability.mobileUI) tell();
    });
  }
}
