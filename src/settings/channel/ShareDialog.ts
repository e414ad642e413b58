import { boxOrItems, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlatformModel } from '../../net/modules/PlatformModel';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { host } from '../host';

/** What sharing the game pays. */
const reward = setting(99906, boxOrItems);
const TOP = 100;

const ShareSkin = skin('ShareDialogSkin', {
  frame: 'dialog',
  title: '分享有礼',
  w: 420,
  h: 260,
  parts: {
    txt_about: { at: [28, 68], w: 364, align: 'center', text: '把江湖分享给好友，每次分享都有奖励' },
    list_reward: { at: [28, 106], w: 364, cell: BagEquipRender48, layout: horizontal({ gap: 8, align: 'center' }) },
    btn_share: { text: '立即分享', look: 'main', w: 150, horizontalCenter: 0, bottom: 24 },
  },
});

/** Shares the game with friends. The first shares are rewarded. */
export class ShareDialog extends withSkin(PopUpBase, ShareSkin) {
  protected override myCreated(): void {
    this.list_reward.data = BoxUtil.getItemOrBox(reward());
    this.addAutoEventListener(this.share, this.btn_share);
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    this.y = TOP;
  }

  /** The friend's client learns who shared, and from which zone. */
  private share(): void {
    const { shareData } = gd.activity;
    if (shareData && shareData.leftCount > 0) PlatformModel.ins().send31(shareData.key);
    const { _low, _high } = gd.player.uid!;
    host().shareAppMessage?.(`_low=${_low}&_high=${_high}&sid=${Vars.serverid}`);
  }
}
