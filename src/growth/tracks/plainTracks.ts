import { asuraHub, dragonBalls } from '../../core/doors';
import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { skin, withSkin } from '../../engine/skin';
import { ShownClip } from '../../ui/figures/ShownClip';
import { PAGE, STAGE } from '../../ui/growthSlots';
import { wordPicture } from '../../ui/wordPicture';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { TrackPage, trackParts } from './TrackPage';
import { ofTen, TRACK } from './trackTable';

/** The crown. */
export class WangGuanPanel extends TrackPage {}

const ZhanWenSkin = skin('ZhanWenSkin', {
  ...PAGE,
  parts: { ...trackParts, btn_more: { at: [12, 12], text: '七龙珠', look: 'quiet', w: 104, h: 36 } },
});

/** War patterns. */
export class ZhanWenPanel extends withSkin(TrackPage, ZhanWenSkin) {
  override readonly FsType = TRACK.pattern;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => dragonBalls.open(), this.btn_more);
  }
}

const WuhunSkin = skin('WuhunPanelSkin', {
  ...PAGE,
  parts: { ...trackParts, img_name: { at: [75, 12], w: 130, h: 36, touch: false } },
});

/** The soul of the warrior. */
export class WuhunPanel extends withSkin(TrackPage, WuhunSkin) {
  override readonly FsType = TRACK.soul;

  protected override myCreated(): void {
    super.myCreated();
    new ShownClip(this.grp_eff).show('wuhunbgEff');
  }

  /** The operator's picture tells the stage; the level within it stands beside. */
  protected override showLevel(): void {
    super.showLevel();
    wordPicture(this.img_name, null, ResUrl.url(`txt_${this.curCfg?.group}`, NAMES));
    this.txt_title.x = this.img_name.source ? 70 : 0;
    if (this.img_name.source) this.txt_title.text = `${ofTen(this.level)}级`;
  }
}

/** Where pictures of names lie. */
const NAMES = 77;
const TALENTS = 3;

/** The operator's animations lie on a page of this width: the ring, the figure in it, and the veins from the points to both. */
const BLOOD_PAGE = 485;
const RING = { x: 242, y: 232, additive: true };
const FIGURE = { x: RING.x - 210, y: RING.y - 110, additive: true };
const VEINS = [
  [85, 126, 32],
  [50, 178, 14],
  [45, 228, 0],
  [48, 282, -14],
  [70, 333, -32],
  [370, 148, -32],
  [400, 188, -14],
  [400, 228, 0],
  [395, 270, 14],
  [380, 306, 32],
] as const;

const XiuLuoXueMaiSkin = skin('XiuLuoXueMaiPanelSkin', {
  ...PAGE,
  parts: { ...trackParts, grp_blood: { at: [0, 20], touch: false }, lab_tip: { at: [12, 14], w: 90, size: 15, stroke: 1 } },
});

/** The bloodline of the asura, beside which the awakening talents grow. */
export class XiuLuoXueMaiPanel extends withSkin(TrackPage, XiuLuoXueMaiSkin) {
  override readonly FsType = TRACK.bloodline;
  private veins: ShownClip[] = [];

  protected override myCreated(): void {
    super.myCreated();
    this.grp_blood.scale = STAGE.w / BLOOD_PAGE;
    this.veins = VEINS.map(([x, y, rotation]) => new ShownClip(this.grp_blood, { x, y, rotation, additive: true }));
    new ShownClip(this.grp_blood, RING).show('mosheng_bloodcircle_eff');
    if (new ShownClip(this.grp_blood, FIGURE).show('xiuLuoAni')) this.img_picture.source = null;
    this.lab_tip.html = Html.str('觉醒天赋', ink.good, true);
    this.lab_tip.touchEnabled = true;
    this.addAutoEventListener(() => asuraHub.open(null, TALENTS), this.lab_tip);

    this.hear(gd.bag, { items: this.showLevel });
  }
  protected override showLit(lit: number): void {
    for (const [at, vein] of this.veins.entries()) vein.show(at < lit ? 'mosheng_blood_eff' : '');
  }
}
