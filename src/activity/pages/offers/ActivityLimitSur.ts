import type { ActivityGoalRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { skin, withSkin } from '../../../engine/skin';
import { hearGoals } from '../../../ui/hearGoals';
import { met } from '../../../ui/words';
import { Logic } from '../../../util/Logic';
import { goalRecord } from '../goalRows';
import { claimGoal, YUAN } from './chargeGoals';
import { OFFER, OfferWindow, offerWindowParts } from './OfferWindow';

const ACTIVITY = 550;
/** The goal that any payment reaches. */
const ANY = 1;

const ActivityLimitSurSkin = skin('ActivityLimitSurSkin', {
  ...OFFER,
  parts: {
    ...offerWindowParts,
    txt_goal: { at: [16, 192], w: 528, h: 40, style: 'heading', size: 25, align: 'center', valign: 'middle', stroke: 2 },
    btn_pay: { at: [222, 356], w: 146, h: 44, text: '前往充值', look: 'next' },
    btn_buy: { ...offerWindowParts.btn_buy, text: '领 取' },
  },
});

/** The goals of payments of a short activity, one by one. The window closes with the last one. */
export class ActivityLimitSur extends withSkin(OfferWindow, ActivityLimitSurSkin) {
  private goal: ActivityGoalRow | undefined;

  protected override get activityId(): number {
    return ACTIVITY;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => Logic.openPay(), this.btn_pay);

    hearGoals(this, this.updateInfo, () => ACTIVITY);
    this.hear(gd.recharge, { payments: this.showTotal });
  }

  protected override updateInfo(): void {
    this.goal = cm.activitygoals[ACTIVITY]?.find(goal => goalRecord(goal)?.rewardState !== Reward.taken);
    if (!this.goal) return this.closeUI();
    const waits = goalRecord(this.goal)?.rewardState === Reward.ready;
    this.btn_buy.visible = waits;
    this.updateHint(this.btn_buy, waits, 24, 4);
    this.showReward(this.goal.showReward);
    this.txt_goal.text = this.goal.goal === ANY ? '任意充值' : `累计充值${this.goal.goal / YUAN}元`;
    this.showTotal();
  }

  private showTotal(): void {
    const needed = (this.goal?.goal ?? ANY) / YUAN;
    const { allChargeState } = gd.recharge;
    const sum = met(`${allChargeState}/${needed}`, allChargeState >= needed);
    this.txt_limit.html = this.goal?.goal === ANY ? '' : `当前充值：${sum}`;
  }

  protected override buy(): void {
    if (this.goal) claimGoal(this.goal);
  }
}
