import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { TaskState } from '../../core/tasks';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { TaskModel } from '../../net/modules/TaskModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { BagEquipRender40 } from '../../ui/item/cells';
import { UIEffect } from '../../ui/marks';
import { BoxUtil } from '../../util/BoxUtil';
import type { TaskInfo } from '../TaskRun';

export interface BossTaskEntry {
  taskInfo: TaskInfo;
}

const CARD = { w: 180, h: 306 } as const;
const BUTTON = { in: 'grp_card', at: [38, 258], w: 104, h: 38 } as const;

const BossTaskItemSkin = skin('BossTaskItemSkin', {
  ...CARD,
  parts: {
    grp_card: CARD,
    img_ground: { in: 'grp_card', source: 'ui:plate', ...CARD },
    group_boss: { in: 'grp_card', kind: 'boss', at: [4, 4], w: 172, h: 196 },
    txt_title: { in: 'grp_card', kind: 'ticker', style: 'heading', align: 'center', at: [25, 12], w: 130, h: 24, touch: true },
    txt_star: { in: 'grp_card', at: [4, 38], w: 172, size: 16, color: '#F4C566', align: 'center', stroke: 1.4 },
    txt_count: { in: 'grp_card', at: [4, 176], w: 172, h: 22, align: 'center', valign: 'middle', stroke: 1.4, touch: true },
    list_reward: { in: 'grp_card', at: [4, 208], w: 172, h: 40, cell: BagEquipRender40, layout: horizontal({ gap: 4, align: 'center' }) },
    btn_accept: { ...BUTTON, look: 'main', text: '接 取' },
    btn_go: { ...BUTTON, look: 'next', text: '前 往' },
    btn_get: { ...BUTTON, look: 'main', text: '领 取' },
    img_mask: { in: 'grp_card', source: 'ui:frame.plain', ...CARD, visible: false, touch: false },
  },
});

/** A bounty on a boss: how hard it is, what it brings, and the way there. */
export class BossTaskItem extends withSkin(ItemRenderer<BossTaskEntry>, BossTaskItemSkin) {
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    this.grp_card.anchorOffsetX = this.grp_card.x = CARD.w / 2;
    this.on('tap', () => {
      gd.task.isFreshBoss = false;
    });
    this.btn_accept.on('tap', () => TaskModel.ins().send8(this.task!.id));
    this.btn_get.on('tap', () => TaskModel.ins().send2(this.task!.id, 1));
    for (const way of [this.btn_go, this.txt_count, this.txt_title]) way.on('tap', this.go, this);
  }

  private get task(): TaskInfo | undefined {
    return this.data?.taskInfo;
  }
  private go(): void {
    if (this.task?.state === TaskState.Accepted) gd.task.gotask(this.task, { asked: true });
  }

  protected override dataChanged(): void {
    const { task } = this;
    if (!task) return;
    const row = cm.task[task.id];
    const monster = Number(cm.goals[splitNum(row?.goals, '|')[0] ?? 0]?.param);
    this.group_boss.show(monster, '');
    this.txt_title.text = nameOf(monster);
    this.txt_star.text = '★'.repeat(row?.star ?? 0);
    this.txt_count.text = `任务数量：${Number(task.state === TaskState.Finish)}/1`;
    this.list_reward.data = BoxUtil.getItemOrBox(row?.rewards);
    this.showState(task.state);
    if (gd.task.isFreshBoss) this.turnOver();
  }

  private showState(state: number): void {
    this.btn_accept.visible = state === TaskState.NotAccepted;
    this.btn_go.visible = state === TaskState.Accepted;
    this.btn_get.visible = state === TaskState.Finish;
    this.list_reward.draw();
    for (const cell of this.list_reward.cells as BagEquipRender40[])
      cell.mark('ylq', state === TaskState.Committed ? 'com_txt_ylq' : null, 2, 16, 56, 28);
    this.img_ground.source = state === TaskState.Finish ? 'ui:plate.lit' : 'ui:plate';
    const isOver = state === TaskState.Committed || state === TaskState.fangqi;
    for (const part of [this.group_boss, this.list_reward]) part.filter = isOver ? 'grey' : null;
    this.effect.setEff(this.btn_get, state === TaskState.Finish ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** A new bounty shows its back first. */
  private turnOver(): void {
    stopTweens(this.grp_card);
    const show = (back: boolean) => () => {
      this.img_mask.visible = back;
    };
    tween(this.grp_card)
      .call(show(true))
      .set({ scaleX: -1 })
      .to({ scaleX: 1 }, 400)
      .wait(200)
      .call(show(false))
      .set({ scaleX: -1 })
      .to({ scaleX: 1 }, 400)
      .call(() => {
        gd.task.isFreshBoss = false;
      });
  }
}
