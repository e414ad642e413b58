import { goalRoads } from '../../core/doors';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { goalText } from '../../util/common/goalText';
import { goalRoadLevel } from '../doors';
import type { VipGoal } from '../GoalLevels';
import { type GoalEntry, NewFakeVipGoalItem } from '../vip/NewFakeVipPanel';

const XunbaoRoadGoalItemSkin = skin('XunbaoRoadGoalItemSkin', {
  frame: 'row',
  w: 330,
  h: 56,
  parts: {
    txt_goal: { at: [14, 0], w: 212, h: 56, valign: 'middle', wrap: true, pitch: 20 },
    txt_count: { visible: false },
    btn_go: { text: '前往', look: 'next', at: [236, 10], w: 84, h: 36 },
    img_done: { source: 'goal_ydc', at: [242, 13], w: 72, h: 30 },
  },
});

/** A goal on the road to a level, how far it has come, and the way there. */
export class XunbaoRoadGoalItem extends withSkin(NewFakeVipGoalItem, XunbaoRoadGoalItemSkin) {
  protected recordOf({ goalId }: GoalEntry): VipGoal | undefined {
    return gd.newFakeVipData.allGaolsData[goalId];
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { curCount = 0, isDone = 0 } = this.recordOf(data) ?? {};
    this.shining = !!isDone;
    this.txt_goal.html = goalText(data.goalId, curCount, undefined, isDone === 1);
    this.btn_go.visible = !isDone;
    this.img_done.visible = Boolean(isDone);
  }

  protected override go(goalId: number): void {
    for (const door of [goalRoads, goalRoadLevel]) door.close();
    gd.newFakeVipData.followGoal(goalId);
  }
}
