import { skin, withSkin } from '../../../../engine/skin';
import { NameMovieClipResManager } from '../../../../util/NameMovieClip';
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

/** Drawn ones hang only where no words stand. */
const BESIDE_WORDS = [
  [218, -100, 0.6],
  [326, -104, 0.5],
] as const;
const LANTERN = 'dengLongAni';

/** The packs of a festival, under lanterns. */
export class ActivityDirectPurchase10 extends withSkin(ActivityDirectPurchase, ActivityDirectPurchase10Skin) {
  protected override get scenery(): string {
    return `resource/jpg/${this.actMsg.param2 || 'act_52'}.png`;
  }

  protected override showPage(): void {
    super.showPage();
    const places = NameMovieClipResManager.Instance.hasFile(LANTERN) ? LANTERNS : BESIDE_WORDS;
    for (const [index, [x, y, scale]] of places.entries()) {
      const name = `ani${index}`;
      if (this.grp_ani.getChildByName(name)) continue;
      const lantern = loopClip(LANTERN, this.grp_ani).setPosition(x, y);
      Object.assign(lantern, { name, scale });
    }
  }

  protected override rows(): readonly object[] {
    return packsOf(this.actMsg);
  }
}
