import { gd, mStage } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { SkillRing, skillRingParts } from '../keys/SkillRing';
import '../looks';
import { HomeUIDownBase } from './HomeUIDownBase';
import { Readouts, readoutParts } from './Readouts';
import { SystemButtons, systemParts } from './SystemButtons';

/** Width of the piece in the middle of the strip. */
const CENTRE = 316;

const H5HomeUIDownCtrlSkin = skin('H5HomeUIDownCtrlSkin', {
  parts: {
    gro_bottom: { h: 29, bottom: 0 },
    strip: { kind: 'image', source: 'ui:strip', left: 0, right: 0, h: 29, in: 'gro_bottom' },
    grp_bottom_l: { h: 29, in: 'gro_bottom' },
    grp_bottom_r: { h: 29, in: 'gro_bottom' },
    grp_bottom_c: { w: CENTRE, h: 29, horizontalCenter: 0, in: 'gro_bottom' },
    ...readoutParts,
    ...skillRingParts,
    ...systemParts,
  },
});

/** The bottom bar of phones. */
export class H5HomeUIDownCtrl extends withSkin(HomeUIDownBase, H5HomeUIDownCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    const ring = new SkillRing(this);
    this.concerns.push(new Readouts(this), ring, new SystemButtons(this, ring));
  }

  override refr(): void {
    super.refr();
    this.bindSubject(gd.player, gd.arpgInst);
  }

  override onResize(width: number, height: number): void {
    this.setSize(width, height);
    this.grp_control.right = this.grp_right.right = mStage.safeRight;
    this.gro_bottom.width = width;
    const s = Math.floor(width / 2) - CENTRE / 2 + 19;
    this.grp_bottom_l.width = s + 15;
    this.grp_bottom_r.x = s + CENTRE;
    this.grp_bottom_r.width = width - s - CENTRE + 15;
    for (const part of this.concerns) part.onResize?.(width, height);
  }
}
