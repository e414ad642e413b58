import { featurePreview } from '../../core/doors';
import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { PopUpBase } from '../PopUpBase';
import { goOn, goOnLabel } from './AdvanceNoticePop';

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

/** The same with the button that the feature will have. The zone hears that the player has seen it. */
export class ActiveAdvancePop extends withSkin(PopUpBase, ActiveAdvanceSkin) {
  private bNext = false;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  override refr(): void {
    super.refr();
    const [notice] = featurePreview.toldTo(this);
    if (!notice) return;
    const { bNext = false, cfg } = notice;
    this.bNext = bNext;
    this.btn_ok.label = goOnLabel(bNext);
    this.img_btn.source = ResUrl.url(String(cfg.actbtn), 69);
    this.img_txt.source = ResUrl.url(String(cfg.noticetTxt), 70);
    this.img_txt.caption = (cfg.config1 ?? '').slice(0, 8);
    RoleModel.ins().send65(gd.player.advanceIdx, 1);
  }

  override closeUI(): void {
    goOn(this.uiType, this.bNext);
  }
}
