import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FeijianModel } from '../../net/modules/FeijianModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { type GoalFace, type RewardItem, RewardRow } from '../../ui/RewardRow';
import { BoxUtil } from '../../util/BoxUtil';

const FjlpTaskDialogSkin = skin('FjlpTaskDialogSkin', {
  frame: 'dialog',
  title: '流派任务',
  w: 644,
  h: 494,
  parts: {
    list_tasks: { at: [20, 62], w: 604, h: 414, scroll: 'down', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});
/** Tasks in the order of the list. */
const FACES: readonly GoalFace[] = [{ status: 1, button: '领 取' }, { status: 0, side: '未达成', color: 49 }, { status: 2 }];
const [READY, SHORT, CLAIMED] = [0, 1, 2];

/** The tasks of the genres and what they pay. */
export class FjlpTaskDialog extends withSkin(PopUpBase, FjlpTaskDialogSkin) {
  protected override myCreated(): void {
    this.list_tasks.selectable = false;

    this.hear(gd.feijian, { sword: this.refr });
  }

  override refr(): void {
    const tasks = rowsOf(cm.feijian_task).flatMap(({ id, goals, reward }) => {
      const goal = cm.goals[String(goals)];
      const bean = gd.feijian.beans.find(({ goalId }) => goalId === goal?.id);
      if (!goal || !bean) return [];
      const order = bean.state ? CLAIMED : bean.curCount < goal.count ? SHORT : READY;
      const item: RewardItem = {
        text: goal.goInfo ?? '',
        progress: [bean.curCount, goal.count],
        rewards: BoxUtil.getItemOrBox(reward),
        ...FACES[order]!,
        tap: () => FeijianModel.ins().send5(id),
      };
      return { order, item };
    });
    this.list_tasks.data = tasks.toSorted((a, b) => a.order - b.order).map(({ item }) => item);
  }
}
