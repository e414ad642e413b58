import { boxOrItems, setting } from '../../../config/setting';
import { gd } from '../../../core/live';
import { tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ease, stopTweens, tween } from '../../../engine/tween';
import { PlatformModel } from '../../../net/modules/PlatformModel';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { PopUpBase } from '../../../ui/PopUpBase';
import { showClosed } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';

/** The gift of the platform in the window 福利好礼. */
const reward = setting(50807, boxOrItems);
/** Where the window flies when it closes, and how long. */
const AWAY = { x: 0, y: 285, scale: 0 } as const;
const FLIGHT = 800;

const BybtRewardSkin = skin('BybtRewardSkin', {
  frame: 'dialog',
  title: '福利好礼',
  w: 440,
  h: 340,
  parts: {
    img_stage: { source: 'ui:stage:present', at: [20, 62], w: 400, h: 126, touch: false },
    itemlist: {
      kind: 'list',
      at: [24, 200],
      w: 392,
      h: 60,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 5, gap: 16, centered: true }),
    },
    btn_get: { horizontalCenter: 0, bottom: 20, w: 150, h: 44, look: 'main', text: '领 取' },
  },
});

/** A gift of the platform. Once it was taken, the main task goes on. */
export class BybtRewardDialog extends withSkin(PopUpBase, BybtRewardSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { fans: this.closeTaken });
    this.showRect();
    this.addAutoEventListener(() => PlatformModel.ins().send52(1), this.btn_get);
  }

  override refr(): void {
    this.itemlist.data = BoxUtil.getItemOrBox(reward());
  }

  private closeTaken(): void {
    if (gd.player.fsflState === 1) return;
    showClosed(this.btn_get, '已领取');
    this.closeUI();
  }

  /** The window flies to the edge, where the task stands, and is gone. */
  override closeUI(): void {
    this.hideRect();
    this.touchChildren = false;
    stopTweens(this);
    tween<PopUpBase>(this)
      .to(AWAY, FLIGHT, ease.quad.in)
      .call(() => {
        this.visible = false;
        super.closeUI();
        gd.task.gotask(gd.task.currentMainTask);
      });
  }
}
