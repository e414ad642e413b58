import { uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PAGE } from '../../ui/growthSlots';
import { TrackPage, trackParts } from './TrackPage';
import { TRACK } from './trackTable';

/** The crown. */
export class WangGuanPanel extends TrackPage {}

const PATTERNS = 3033;

const ZhanWenSkin = skin('ZhanWenSkin', {
  ...PAGE,
  parts: { ...trackParts, btn_more: { at: [12, 12], text: '龙珠奖励', look: 'quiet', w: 104, h: 36 } },
});

/** War patterns. */
export class ZhanWenPanel extends withSkin(TrackPage, ZhanWenSkin) {
  override readonly FsType = TRACK.pattern;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => uim.show(PATTERNS), this.btn_more);
  }
}
