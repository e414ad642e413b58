import { Capability } from '../../core/Capability';
import { desktopBar, phoneBar } from '../../core/doors';
import { gd } from '../../core/live';
import type { DisplayObject, Point } from '../../engine/DisplayObject';
import { skin, withSkin } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';
import { RunningEffect } from '../bar/RunningEffect';
import { ExpOrb } from './ExpOrb';

const TOP = 188;
const LEFT = 170;

const H5ExpChangeSkin = skin('H5ExpChangeSkin', {
  w: 72,
  h: 62,
  parts: {
    grp_expbuff: { w: 72, h: 62, touch: false },
    expGro: { touch: false },
  },
});

/** While a buff pays experience at set times, it glows here, and each payment flies to the experience bar. */
export class H5ExpChangeBuffView extends withSkin(UIBase, H5ExpChangeSkin) {
  private buffeff?: RunningEffect;
  private orb?: ExpOrb;

  protected override myCreated(): void {
    this.hear(gd.player, { buff: this.updateExpBuff, buffGains: this.playerGetExpBuff });
    this.buffeff = new RunningEffect(this.grp_expbuff, 'expbuff2', [0, 0]);
    this.orb = new ExpOrb(this.expGro, [-42, -55], [32, 56]);
  }

  override refr(): void {
    this.updateExpBuff();
  }

  private updateExpBuff(): void {
    this.buffeff!.on = gd.player.isExpBuff;
    if (!gd.player.isExpBuff) this.expGro.visible = false;
  }

  private get bar(): { grp_b1?: DisplayObject } | undefined {
    return (Capability.mobileUI ? phoneBar : desktopBar).window as { grp_b1?: DisplayObject } | undefined;
  }

  private playerGetExpBuff(): void {
    this.expGro.setPosition(0, 0).visible = true;
    if (this.bar) this.orb!.fly(() => this.goal());
  }

  private goal(): Point | null {
    const place = this.bar?.grp_b1?.localToGlobal();
    const [left, top] = this.orb!.hasRoom ? [92, 106] : [-10, -14];
    return place ? { x: place.x - this.x - left, y: place.y - this.y - top } : null;
  }

  override onResize(): void {
    homePlaces.stand(this, { wish: () => ({ x: LEFT + homePlaces.left, y: TOP }) });
  }
}
