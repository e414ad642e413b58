import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { ReputationModel } from '../../net/modules/ReputationModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { type RewardItem, RewardRow, rewardRowParts } from '../../ui/RewardRow';
import { goalText } from '../../util/common/goalText';
import { Logic } from '../../util/Logic';
import { TaskGroup, type TaskNiuMaRow } from './ReputationTaskData';

const REPUTATION = 116;

const iconOf = (number: number): string => {
  const [icon, first] = [number, 1].map(one => `dailyTask_icon${one}`) as [string, string];
  return addresses.of(first) && !addresses.of(icon) ? first : icon;
};

const DailyTaskRenderSkin = skin('DailyTaskRenderSkin', {
  frame: 'row',
  w: 604,
  h: 78,
  parts: {
    ...rewardRowParts,
    img_icon: { at: [14, 14], w: 50, h: 50 },
    img_group: { at: [48, 48], w: 20, h: 20 },
    txt_limit: { ...rewardRowParts.txt_limit, at: [80, 14], w: 300 },
    scro_item: { ...rewardRowParts.scro_item, at: [400, 9], w: 66 },
  },
});

/** A reputation task: what to do, what it brings, and the way there. */
export class DailyTaskRender extends withSkin(RewardRow, DailyTaskRenderSkin) {
  protected override get item(): RewardItem | undefined {
    const row = this.data as TaskNiuMaRow | undefined;
    if (!row) return undefined;
    const { reputationTask } = gd;
    const state = reputationTask.getTaskState(row.id);
    const bean = reputationTask.getTaskBean(row.id);
    const shown = { text: goalText(row.goalID, bean?.count ?? 0), rewards: [cellRecord(REPUTATION, row.reward)] };
    if (state === Reward.taken) return { ...shown, status: 2 };
    if (reputationTask.isTaskFull(row.group, row))
      return { ...shown, status: 0, side: row.group === TaskGroup.daily ? '今日声望已达上限' : '本周声望已达上限', color: 49 };
    if (state === Reward.ready) return { ...shown, status: 1, button: '可领取', tap: () => ReputationModel.ins().send3(row.id) };
    return { ...shown, status: 99, button: '前往', tap: () => Logic.checkLinkOpen2(cm.goals[row.goalID]?.link) };
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const row = this.data as TaskNiuMaRow | undefined;
    if (!row) return;
    this.img_icon.source = iconOf(row.color);
    this.img_group.source = `dailyTask_group${row.group}`;
    this.img_icon.alpha = this.img_group.alpha = this.status === 2 || this.status === 0 ? 0.6 : 1;
  }
}
