import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import type { Monster } from '../../scene/Monster';
import { BossBloodView } from './BossBloodView';
import { type OwnerLine, ownerOf } from './owner';
import { bossParts } from './skins';

/** What the countdown of a state measures when it begins. */
const FULL = 230;

/** Its last line tells whose the boss is. */
const LAST_LINE = { below: 56, height: 28 };

const BossBloodViewSkin2 = skin('BossBloodViewSkin2', {
  w: 560,
  h: LAST_LINE.below + LAST_LINE.height,
  parts: bossParts({ head: 60, x: 60, y: 32, w: 466, h: 20, size: 20, below: LAST_LINE.below }),
});

/** The large layout, for those whose fall is an event. */
export class BossBloodView2 extends withSkin(BossBloodView, BossBloodViewSkin2) {
  protected override readonly tellsLayer = true;

  protected override ownerLine(entity: Monster): OwnerLine | null {
    return ownerOf(entity, gd.arpgInst.isSKLFMap, false);
  }
  protected override showTimeLeft(left: number): void {
    this.img_shpro.width = (left / this.totalTime) * FULL;
  }
}
