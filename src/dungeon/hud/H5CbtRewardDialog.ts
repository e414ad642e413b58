import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { fitHeight } from '../../ui/fitHeight';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { H5DugSkillRender } from './journeys';

const HIGHEST = 330;
const H5CbtRewardDialogSkin = skin('H5CbtRewardDialogSkin', {
  frame: 'dialog',
  title: '宝图奖励',
  w: 420,
  h: HIGHEST,
  parts: {
    list_reward: {
      left: 25,
      right: 25,
      top: 70,
      bottom: 24,
      scroll: 'down',
      cell: H5DugSkillRender,
      layout: tile({ columns: 5, gap: 10, centered: true }),
    },
  },
});

/** What the ground below a treasure map may hold. */
export class H5CbtRewardDialog extends withSkin(PopUpBase, H5CbtRewardDialogSkin) {
  override refr(): void {
    const rewards = BoxUtil.getBoxList(cm.duplicate[gd.arpgInst.cfgId ?? 0]?.showRewards ?? '');
    this.list_reward.data = rewards.map(({ itemId, count = 1 }) => ({ itemid: itemId, count, state: false }));
    fitHeight(this, this.list_reward, 94, HIGHEST);
  }
}
