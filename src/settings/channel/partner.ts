import { superVipWindow, vipBubble } from '../../core/doors';
import { gd } from '../../core/live';
import { filePicture } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { UIBase } from '../../ui/UIBase';
import { host, type PartnerInfo } from '../host';

const PARTNER_BUTTON = 100_087;
const SUPER_BUTTON = 100_003;
const ENTERPRISE = 2;
const Click = { seen: 2, tapped: 3 } as const;

const SelvanInfoSkin = skin('SelvanInfoPopSkin', {
  frame: 'dialog',
  title: '专属客服',
  w: 400,
  h: 420,
  parts: {
    btn_close: {},
    txt_name: { at: [28, 64], w: 344, align: 'center', style: 'strong' },
    img_ground: { source: 'ui:inset', at: [102, 96], w: 196, h: 196 },
    txt_code: { at: [110, 104], w: 180, h: 180, align: 'center', valign: 'middle', style: 'dim', text: '二维码暂未提供' },
    img_code: { at: [110, 104], w: 180, h: 180 },
    txt_desc: { at: [28, 304], w: 344, align: 'center', wrap: true, pitch: 22, text: '暂无专属客服' },
    btn_go: { look: 'main', w: 140, visible: false, horizontalCenter: 0, bottom: 20 },
  },
});

/** What the window shows of each kind of account. */
const faceOf = ({ icon_type, oa_name, oa_text, oa_qr_code, qy_text, qy_qr_code }: PartnerInfo) =>
  icon_type === ENTERPRISE
    ? { name: '', text: qy_text, code: qy_qr_code, button: '前往' }
    : { name: oa_name, text: oa_text, code: oa_qr_code, button: '复制' };

/** The account of the channel's partner, by its code. */
export class SelvanInfoPop extends withSkin(PopUpBase, SelvanInfoSkin) {
  protected override myCreated(): void {
    const info = host().selvanInfo;
    const kind = info?.icon_type ?? 0;
    if (!info || !kind) return;
    const { name, text, code, button } = faceOf(info);
    this.txt_name.text = name;
    this.txt_desc.html = text;
    this.btn_go.label = button;
    this.btn_go.visible = true;
    this.addAutoEventListener(() => host().dataClickReport?.(kind, Click.tapped), this.btn_go);
    if (kind === ENTERPRISE) {
      gd.player.selvanShown = true;
      gd.player.checkButton(PARTNER_BUTTON);
    }
    if (!code) return;
    filePicture(code, picture => {
      if (!picture || this.disposed) return;
      this.txt_code.visible = false;
      this.img_code.source = picture;
      host().dataClickReport?.(kind, Click.seen);
    });
  }
}

const SuperVipSpecialSkin = skin('SuperVIpSpecialDialogSkin', {
  w: 150,
  h: 90,
  parts: {
    img_ground: { source: 'ui:tip.6', w: 150, h: 90 },
    txt_about: { w: 150, h: 90, align: 'center', valign: 'middle', size: 16, color: '#FFF0C4', pitch: 24, text: '超级会员\n专属礼遇' },
    img: { kind: 'image', w: 150, h: 90 },
    btn_close: { look: 'close', at: [130, -12], w: 30, h: 30 },
  },
});

/** A bubble beside the button of the super members. */
export class SuperVipSpecialDialog extends withSkin(UIBase, SuperVipSpecialSkin) {
  protected override myCreated(): void {
    this.img.touchEnabled = true;
    this.addAutoEventListener(this.follow, this.img);
    this.addAutoEventListener(() => {
      gd.player.ss_hasShowVipSpecial = true;
      this.closeUI();
    }, this.btn_close);
  }

  override refr(): void {
    const [{ url, x, y } = { url: '', x: 0, y: 0 }] = vipBubble.toldTo(this);
    if (url) this.img.source = url;
    this.setPosition(x, y);
  }

  private follow(): void {
    this.closeUI();
    gd.player.ss_hasShowSuperVip = true;
    gd.player.checkButton(SUPER_BUTTON);
    superVipWindow.open();
  }
}
