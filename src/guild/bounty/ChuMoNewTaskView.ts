import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { TaskState } from '../../core/tasks';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TaskModel } from '../../net/modules/TaskModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { BoxUtil } from '../../util/BoxUtil';
import { goalText } from '../../util/common/goalText';
import type { TaskInfo } from '../TaskRun';

const ChuMoNewTaskViewSkin = skin('ChuMoNewTaskViewSkin', {
  frame: 'dialog',
  title: '除魔',
  w: 440,
  h: 340,
  parts: {
    img_ground: { source: 'ui:inset', at: [20, 66], w: 400, h: 86 },
    txt_name: { at: [36, 78], w: 368, style: 'heading' },
    txt_goal: { at: [36, 112], w: 368, h: 24, valign: 'middle' },
    txt_reward: { at: [20, 168], style: 'heading', text: '奖励' },
    list_reward: { at: [20, 198], cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    txt_times: { at: [20, 278], h: 44, valign: 'middle', style: 'dim' },
    btn_act: { at: [270, 278], w: 150, h: 44, look: 'main' },
  },
});

/** What the button does in each state of the task. */
const ACTS: Readonly<Record<number, { text: string; run(task: TaskInfo): void }>> = {
  [TaskState.NotAccepted]: { text: '接取任务', run: ({ id }) => TaskModel.ins().send8(id) },
  [TaskState.Accepted]: { text: '前往除魔', run: task => gd.task.gotask(task, { asked: true }) },
  [TaskState.Finish]: { text: '领取奖励', run: ({ id }) => TaskModel.ins().send2(id, 1) },
};

/** The demon hunt: its task, and the next step of it. */
export class ChuMoNewTaskView extends withSkin(PopUpBase, ChuMoNewTaskViewSkin) {
  protected override myCreated(): void {
    const act = () => {
      const task = gd.task.ChuMoTask;
      if (task) ACTS[task.state]?.run(task);
    };
    const answered = repeatWhileHeld(this, this.btn_act, { act });
    const changed = () => {
      this.refr();
      answered();
    };
    this.hear(gd.task, { changed, list: changed, windowData: changed });
  }

  override refr(): void {
    const { ChuMoTask: task, ChuMotimes: times } = gd.task;
    const row = cm.task[task?.id ?? 0];
    const goal = splitNum(row?.goals, '|')[0];
    const now = task?.goalDataList?.[0]?.curCount ?? 0;
    this.txt_name.text = row?.name ?? '今日的妖魔已除尽';
    this.txt_goal.html = goal === undefined ? '' : goalText(goal, now);
    this.list_reward.data = BoxUtil.getItemOrBox(row?.rewards);
    this.txt_times.text = `剩余次数：${times}`;
    const act = task && ACTS[task.state];
    this.btn_act.label = act?.text ?? '已完成';
    this.btn_act.enabled = act !== undefined;
  }
}
