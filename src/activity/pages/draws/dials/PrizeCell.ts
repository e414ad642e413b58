import type { ActivityGoalRow } from '../../../../config/rows';
import { Reward } from '../../../../core/Reward';
import type { Touch } from '../../../../engine/events';
import { Label } from '../../../../engine/Label';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender50 } from '../../../../ui/item/cells';

/** A small prize that can be claimed, on a wheel or on the track of goals below it. */
export class BagEquipRender40_2 extends BagEquipRender50 {
  /** The goal whose reward it is, and 1 while it can be claimed, 2 once it was. */
  globalCfg: ActivityGoalRow | null = null;
  rewardState = 0;
  private target: Label | null = null;

  setLingQu(claimed = false): void {
    this.mark('claimed', claimed ? 'new_prize_wheel_lq' : null, 2, 17, 56, 26);
    this.icon.filter = this.bgImg0.filter = claimed ? 'grey' : null;
  }

  setSelectImag(waits = false): void {
    this.mark('waits', waits ? 'h_hint' : null, 50, -4, 13, 13);
  }

  /** How much its goal needs, below the cell. */
  setTagrtNum(count: number): void {
    this.target ??= this.addChild(new Label({ size: 14, align: 'center', stroke: 1.2 }));
    this.target.setSize(this.width, 20).setPosition(-2, this.height + 20);
    this.target.text = String(count);
  }

  /** A reward that waits is claimed at a touch; one that was claimed tells nothing more. */
  protected override overs(touch: Touch): void {
    const { globalCfg: goal, rewardState } = this;
    if (rewardState === Reward.none) return super.overs(touch);
    if (rewardState === Reward.ready && goal) ActivityModel.ins().send1(goal.id, goal.type, goal.goal, 1);
  }
}
