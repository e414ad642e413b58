import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { UIEffect } from '../../../ui/marks';
import { showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { ActivityPage } from '../ActivityPage';
import { PAGE } from '../head';
import { countedPrizeParts } from './prizeStage';

/** Payments are counted up to a number; each of them gives the reward once. */
export class ActivityChargeDouble extends withSkin(ActivityPage, skin('ActivityChargeDoubleSkin', { ...PAGE, parts: countedPrizeParts })) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = { quiet: true } as const;

  private get goal() {
    return cm.activitygoals[this.actMsg.id]?.[0];
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      if (this.goal) ActivityModel.ins().send1(this.actMsg.id, this.goal.type, this.goal.goal, 1);
    }, this.btn_go);

    this.hear(gd.activity, { doubled: this.updateInfo });
  }

  protected override updateInfo(): void {
    const { totalRechargeCount = 0, currentDrawRewardCount = 0 } = gd.activity.RechargeDoubleInfo[this.actMsg.id] ?? {};
    const most = splitNum(this.actMsg.param)[1] ?? 0;
    this.list_prize.data = BoxUtil.getItemOrBox(this.goal?.showReward);
    this.txt_goal.text = `充值次数 ${totalRechargeCount}/${most}`;
    this.txt_now.text = `已领取 ${currentDrawRewardCount} 次`;
    showPrice(this.btn_go, '领取奖励');
    const waits = currentDrawRewardCount !== most && totalRechargeCount !== currentDrawRewardCount;
    this.updateUIEff(this.btn_go, waits ? UIEffect.BUTTON_EFF_RED : null);
  }
}
