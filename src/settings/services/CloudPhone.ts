import { setting, text } from '../../config/setting';
import { ncm, platform } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { copyText } from '../copyText';

/** The address of the cloud phone that the window offers to copy. */
const link = setting(9902, text);

const CloudPhoneSkin = skin('CloudPhoneSkin', {
  frame: 'dialog',
  title: '云手机',
  w: 460,
  h: 250,
  parts: {
    txt_about: { at: [32, 72], w: 396, align: 'center', text: '复制链接并在浏览器中打开，不占手机也能继续游戏' },
    img_ground: { source: 'ui:inset', at: [32, 106], w: 396, h: 44 },
    txt_link: { at: [44, 106], w: 372, h: 44, align: 'center', valign: 'middle', color: '#7BC4E8' },
    btn_copy: { text: '复制链接', look: 'main', w: 150, horizontalCenter: 0, bottom: 24 },
  },
});

/** The link of a service that plays the game on a phone elsewhere. A tap beside the window closes it. */
export class CloudPhone extends withSkin(PopUpBase, CloudPhoneSkin) {
  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(() => this.closeUI(), this._rect);
    this.addAutoEventListener(this.copy, this.btn_copy);
  }

  override refr(): void {
    this.txt_link.text = link();
  }

  private copy(): void {
    copyText(this.txt_link.text);
    platform.setClipboardData(this.txt_link.text);
    ncm.err('复制成功');
  }
}
