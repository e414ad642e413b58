import { appOffer } from '../../core/doors';
import { offered } from '../../core/host';
import { gd, ncm, platform } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { skin, withSkin } from '../../engine/skin';
import { UserModel } from '../../net/modules/UserModel';
import { PopUpBase } from '../../ui/PopUpBase';

declare module '../../core/settings' {
  interface StartSettings {
    /** The link of the download is copied instead of opened. */
    wdCopy?: boolean;
  }
}

const WeiDuanSkin = skin('WeiDuanSkin', {
  frame: 'dialog',
  title: '微端下载',
  w: 500,
  h: 330,
  parts: {
    img_scene: { source: 'ui:scene.night:565', at: [22, 62], w: 456, h: 174 },
    txt_about: {
      at: [44, 92],
      w: 412,
      size: 17,
      color: '#F4EAD3',
      stroke: 1.2,
      wrap: true,
      pitch: 34,
      text: '更快的加载，更稳的画面\n桌面一键进入，不错过任何活动\n从微端登录，即可领取一次奖励',
    },
    btn_down: { text: '立即下载', look: 'main', at: [165, 262], w: 170, h: 44 },
    btn_get: { text: '领取奖励', look: 'main', at: [165, 262], w: 170, h: 44 },
  },
});

/** Kinds of clients that can still be exchanged for the small client: a browser, and one that copies the link. */
const Client = { browser: 1, copies: -1 } as const;
const TAKEN = 1;
const DOWNLOAD_PAGE = 2;

/** Offers the channel's own client, and in it the reward for playing there. */
export class WeiDuanDialog extends withSkin(PopUpBase, WeiDuanSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(this.download, this.btn_down);
    this.addAutoEventListener(() => UserModel.ins().send15(), this.btn_get);

    this.hear(gd.player, { appReward: this.refr });
  }

  override refr(): void {
    const canLoad = Vars.client === Client.browser || Vars.client === Client.copies;
    this.btn_down.visible = canLoad;
    this.btn_get.visible = !canLoad;
    if (Vars.client === Client.copies) this.btn_down.label = '复制链接';
    if (!canLoad && gd.player.wdState === TAKEN) this.closeUI();
  }

  private download(): void {
    if (!js_gameVars.wdCopy) return platform.openWindowsUrl(Vars.username, Vars.serverid, DOWNLOAD_PAGE);
    const link = offered('apiGetWDUrl')?.() ?? '';
    ncm.err('复制成功，请到手机浏览器打开！');
    platform.setClipboardData(String(link));
  }
}

/** Offers the app by itself: to a slow device with a picture of its own, and on some levels. */
export class WeiDuanAlert extends WeiDuanDialog {
  override refr(): void {
    super.refr();
    const [picture] = appOffer.toldTo(this);
    if (picture) this.txt_about.text = '画面不够流畅？换个客户端\n更快的加载，更稳的画面\n从微端登录，即可领取一次奖励';
  }
}
