import { uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import { skin, withSkin } from '../../engine/skin';
import { PAGE } from '../../ui/growthSlots';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { TrackPage, trackParts } from './TrackPage';
import { TRACK } from './trackTable';

/** The crown. */
export class WangGuanPanel extends TrackPage {}

const DRAGON_BALLS = 3033;
const LINK = 50;

const ZhanWenSkin = skin('ZhanWenSkin', {
  ...PAGE,
  parts: { ...trackParts, btn_more: { at: [12, 12], text: '七龙珠', look: 'quiet', w: 104, h: 36 } },
});

/** War patterns. */
export class ZhanWenPanel extends withSkin(TrackPage, ZhanWenSkin) {
  override readonly FsType = TRACK.pattern;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => uim.show(DRAGON_BALLS), this.btn_more);
  }
}

/** The soul of the warrior. */
export class WuhunPanel extends TrackPage {
  override readonly FsType = TRACK.soul;
}

const ASURA = { window: 435, talents: 3 };

const XiuLuoXueMaiSkin = skin('XiuLuoXueMaiPanelSkin', {
  ...PAGE,
  parts: { ...trackParts, lab_tip: { at: [12, 14], w: 90, size: 15, stroke: 1 } },
});

/** The bloodline of the asura, beside which the awakening talents grow. */
export class XiuLuoXueMaiPanel extends withSkin(TrackPage, XiuLuoXueMaiSkin) {
  override readonly FsType = TRACK.bloodline;

  protected override myCreated(): void {
    super.myCreated();
    this.lab_tip.runs = Html.getHTML('觉醒天赋', getCol(LINK), true);
    this.lab_tip.touchEnabled = true;
    this.addAutoEventListener(() => uim.show(ASURA.window, new UIData(null, ASURA.talents)), this.lab_tip);
  }
}
