import type { ActivityGoalRow } from '../../../../config/rows';
import { Reward } from '../../../../core/Reward';
import type { Touch } from '../../../../engine/events';
import { loop } from '../../../../hud/loop';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { CellRecord } from '../../../../ui/item/CellRecord';
import { BagEquipRenderBgGrid1 } from '../../../../ui/item/cells';
import { BoxUtil } from '../../../../util/BoxUtil';
import type { NameMovieClip } from '../../../../util/NameMovieClip';
import { goalRecord } from '../../goalRows';

/** The reward of a number of purchases. */
interface GoalCell extends CellRecord {
  goal: ActivityGoalRow;
}

const SIZE = 60;

export const goalCell = (goal: ActivityGoalRow): GoalCell => ({ ...BoxUtil.getItemOrBox(goal.showReward)[0], goal });

/** A reward with the number of purchases that it takes below it. One that waits is claimed at a touch. */
export class BaoJiGrid extends BagEquipRenderBgGrid1 {
  private light: NameMovieClip | null = null;

  protected override createChildren(): void {
    super.createChildren();
    this.setSize(SIZE, SIZE + 22);
  }

  private get goal(): ActivityGoalRow | undefined {
    return (this.data as GoalCell | undefined)?.goal;
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.light?.dispose();
    this.light = null;
    const { goal } = this;
    if (!goal) return;
    const state = goalRecord(goal)?.rewardState ?? 0;
    this.mark('plate', 'ui:toast', 0, SIZE, SIZE, 22);
    const label = this.text('count', `${goal.goalShow ?? ''}次`, 0, SIZE + 2, '#F4EAD3', 14);
    label.x = (SIZE - label.textWidth) / 2;
    this.mark('claim', state === Reward.ready ? 'com_txt_klq' : null, 2, 17, 56, 26);
    this.mark('dot', state === Reward.ready ? 'h_hint' : null, 52, -4, 12, 12);
    this.mainGroup.filter = state === Reward.taken ? 'grey' : null;
    if (state === Reward.ready) this.light = loop(this.mainGroup, 'qiandaoSelEff2', [0, 0], [SIZE / 2, SIZE / 2]);
  }

  protected override doTouch(touch: Touch): void {
    const { goal } = this;
    if (goal && goalRecord(goal)?.rewardState === Reward.ready) ActivityModel.ins().send1(goal.id, goal.type, goal.goal, 1);
    else super.doTouch(touch);
  }
}
