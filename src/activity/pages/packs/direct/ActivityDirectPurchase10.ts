import { skin, withSkin } from '../../../../engine/skin';
import { PAGE } from '../../head';
import { loopClip } from '../loopClip';
import { packPageParts } from '../PackPage';
import { packsOf } from '../packRows';
import { ActivityDirectPurchase } from './ActivityDirectPurchase';

/** The lanterns hang behind the words. */
const { img_bg, ...others } = packPageParts;
const ActivityDirectPurchase10Skin = skin('ActivityDirectPurchase10Skin', {
  ...PAGE,
  parts: { img_bg, grp_ani: { at: [250, 142], touch: false }, ...others },
});

/** Where the lanterns hang, and how large they are. */
const LANTERNS = [
  [-120, -100, 0.8],
  [-50, -120, 1],
  [140, -90, 0.7],
  [220, -100, 0.9],
  [340, -120, 1],
] as const;

/** The packs of a festival, under lanterns. */
export class ActivityDirectPurchase10 extends withSkin(ActivityDirectPurchase, ActivityDirectPurchase10Skin) {
  protected override get scenery(): string {
    return `resource/jpg/${this.actMsg.param2 || 'act_52'}.png`;
  }

  protected override showPage(): void {
    super.showPage();
    for (const [index, [x, y, scale]] of LANTERNS.entries()) {
      const name = `ani${index}`;
      if (this.grp_ani.getChildByName(name)) continue;
      const lantern = loopClip('dengLongAni', this.grp_ani).setPosition(x, y);
      Object.assign(lantern, { name, scale });
    }
  }

  protected override rows(): readonly object[] {
    return packsOf(this.actMsg);
  }
}
