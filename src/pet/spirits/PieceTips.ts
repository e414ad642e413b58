import { Capability } from '../../core/Capability';
import { mStage } from '../../core/live';
import { clock } from '../../engine/clock';
import type { SlotRecord } from '../../ui/item/EquipItemRender';
import { tellOfWorn } from '../../ui/item/WornTaps';
import type { UIBase } from '../../ui/UIBase';

const WAIT = 400;

/** Tells about a worn piece a moment after it was touched last, so that a quick player isn't interrupted. */
export class PieceTips {
  private timer = 0;

  constructor(private readonly page: UIBase) {}

  touched(piece: SlotRecord): void {
    clock.cancel(this.timer);
    if (!piece.lid) return;
    const at = { x: mStage.touches.x, y: mStage.touches.y };
    this.timer = this.page.after(WAIT, () => Capability.mobileUI && tellOfWorn(piece, at));
  }
}
