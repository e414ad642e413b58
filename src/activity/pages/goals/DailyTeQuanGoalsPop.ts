import type { ActivityGoalRow } from '../../../config/rows';
import { cm } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { hearGoals } from '../../../ui/hearGoals';
import { PopUpBase } from '../../../ui/PopUpBase';
import type { GoalFace } from '../../../ui/RewardRow';
import { privilegeGoals } from '../../doors';
import { goalRecord, isListed } from '../goalRows';
import { GoalRender } from './GoalRender';

/** A goal that says on its button how far it is. One that the server hasn't told of has none. */
export class TeQuanRewardsRender extends GoalRender {
  protected override faceOf(goal: ActivityGoalRow): GoalFace {
    const record = goalRecord(goal);
    if (!record) return { status: 0 };
    if (record.rewardState === Reward.taken) return { status: 2 };
    if (goal.count && record.leftCount <= 0) return { status: 3, button: '已领完' };
    return record.rewardState === Reward.ready ? { status: 1, button: '领取奖励' } : { status: 0, button: '未达成' };
  }

  protected override showFace(face: GoalFace): void {
    super.showFace(face);
    this.btn_get.enabled = face.status === 1;
  }
}

const DailyTeQuanGoalsPopSkin = skin('DailyTeQuanGoalsPopSkin', {
  frame: 'window',
  w: 636,
  h: 408,
  parts: {
    txt_title: {},
    list: { kind: 'list', at: [16, 62], w: 604, h: 330, scroll: 'down', cell: TeQuanRewardsRender, layout: vertical({ gap: 6 }) },
  },
});

/** Goals that another window picked from an activity, in its order. */
export class DailyTeQuanGoalsPop extends withSkin(PopUpBase, DailyTeQuanGoalsPopSkin) {
  protected override myCreated(): void {
    this.showRect();

    hearGoals(this, this.refr, () => privilegeGoals.neededBy(this));
  }

  override refr(): void {
    const msg = cm.activitys[privilegeGoals.neededBy(this)];
    const [, goals = []] = privilegeGoals.toldTo(this);
    this.txt_title.text = msg?.name ?? '';
    this.list.data = goals.filter(goal => isListed(goal)).map(config => ({ config, msg }));
  }
}
