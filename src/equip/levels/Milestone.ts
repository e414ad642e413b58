import { Capability } from '../../core/Capability';
import { tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';

/** What a level unlocks. */
export interface Milestone {
  icon?: string | number;
  caption?: string;
  tip?: string;
  isReached: boolean;
  /** The level lies above it. */
  isPassed: boolean;
  /** The colour of the caption, where the page has one of its own. */
  color?: string | number;
}

const SKILL_PICTURES = 55;
const TEXT_TIP = 5;

const MilestoneSkin = skin('MilestoneSkin', {
  w: 76,
  h: 66,
  parts: {
    img_ground: { at: [17, 0], source: 'ui:skill.off', w: 42, h: 42 },
    img_icon: { at: [21, 4], w: 34, h: 34 },
    txt_caption: { at: [2, 46], w: 72, align: 'center', size: 13, stroke: 1 },
  },
});

/** A skill that comes with a level: lit once it is reached. A tap tells about it. */
export class MilestoneCell extends withSkin(ItemRenderer<Milestone>, MilestoneSkin) {
  protected override createChildren(): void {
    const tell = () => tips.showTips(TEXT_TIP, this.data?.tip ?? '');
    if (Capability.mobileUI)
      this.on('tap', touch => {
        tell();
        touch.stop();
      });
    else this.on('over', tell).on('out', () => tips.closeTip());
  }
  protected override dataChanged(): void {
    const { icon, caption = '', isReached = false, color = isReached ? '#62E06A' : '#9AA7A3' } = this.data ?? {};
    this.img_icon.source = icon ? ResUrl.url(String(icon), SKILL_PICTURES) : null;
    this.img_icon.filter = this.img_ground.filter = isReached ? null : 'grey';
    this.txt_caption.color = color;
    this.txt_caption.html = caption;
  }
}
