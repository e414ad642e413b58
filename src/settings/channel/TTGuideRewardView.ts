import { sidebarBoxes } from '../../config/sharedSettings';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlatformModel } from '../../net/modules/PlatformModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { host } from '../host';

declare module '../../core/settings' {
  interface StartSettings {
    /** A picture of the host's sidebar, below the address of the content. */
    ttSideBarImg?: string;
    /** The game was started from the sidebar. */
    isLaunchFromSlider?: boolean;
  }
}

const TTGuideRewardSkin = skin('TTGuideRewardViewSkin', {
  frame: 'dialog',
  title: '侧边栏奖励',
  w: 520,
  h: 400,
  parts: {
    img_scene: { source: 'ui:scene.ember:3000', at: [22, 62], w: 476, h: 150 },
    txt_steps: {
      at: [44, 84],
      w: 432,
      size: 16,
      color: '#F4EAD3',
      stroke: 1.2,
      wrap: true,
      pitch: 32,
      text: '1. 点击“前往侧边栏”\n2. 在侧边栏里找到本游戏\n3. 从侧边栏进入，领取奖励',
    },
    list_reward: { at: [22, 232], w: 476, cell: BagEquipRender, layout: horizontal({ gap: 8, align: 'center' }) },
    btn_go: { text: '前往侧边栏', look: 'main', at: [175, 326], w: 170, h: 44 },
    btn_get: { text: '领取奖励', look: 'main', at: [175, 326], w: 170, h: 44 },
    img_done: { source: 'ui:seal', at: [210, 320], w: 100, h: 50, text: '已领取', touch: false },
  },
});

/** Once: a reward for entering the game from the host's sidebar. */
export class TTGuideRewardView extends withSkin(PopUpBase, TTGuideRewardSkin) {
  protected override myCreated(): void {
    const { resUrl, ttSideBarImg } = js_gameVars;
    if (resUrl && ttSideBarImg) this.img_scene.source = resUrl + ttSideBarImg;
    this.addAutoEventListener(this.openSidebar, this.btn_go);
    this.addAutoEventListener(() => PlatformModel.ins().send43(), this.btn_get);

    this.hear(gd.player, { guideReward: this.refr });
  }

  override refr(): void {
    const isTaken = gd.player.ttGRwardSate === 1;
    const isInside = Boolean(js_gameVars.isLaunchFromSlider);
    this.img_done.visible = isTaken;
    this.btn_get.visible = !isTaken && isInside;
    this.btn_go.visible = !isTaken && !isInside;
    this.list_reward.data = BoxUtil.getBoxList(sidebarBoxes()[0]);
  }

  private openSidebar(): void {
    const { showTTSlider } = host();
    if (!showTTSlider) return;
    host().showTTSlider!();
    this.closeUI();
  }
}
