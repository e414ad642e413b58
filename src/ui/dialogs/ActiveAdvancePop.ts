import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { type Announcement, AnnouncementPop } from './AdvanceNoticePop';

const ActiveAdvanceSkin = skin('ActiveAdvanceSkin', {
  frame: 'dialog',
  title: '即将开启',
  w: 420,
  parts: {
    img_light: { source: 'ui:lampGlow', horizontalCenter: 0, top: 40, w: 360, h: 140, touch: false },
    img_btn: { w: 88, h: 88, touch: false },
    img_txt: { w: 300, h: 44, touch: false },
    btn_ok: { look: 'main', w: 150 },
  },
  rows: `~ img_btn ~
         ~ img_txt ~
         ~ btn_ok ~`,
});

/** With the button that the feature will have. The zone hears that the player has seen it. */
export class ActiveAdvancePop extends withSkin(AnnouncementPop, ActiveAdvanceSkin) {
  protected override announce({ actbtn, noticetTxt, config1 = '' }: Announcement): void {
    this.img_btn.source = ResUrl.url(String(actbtn), 69);
    this.img_txt.source = ResUrl.url(String(noticetTxt), 70);
    this.img_txt.caption = config1.slice(0, 8);
    RoleModel.ins().send65(gd.player.advanceIdx, 1);
  }
}
