import type { ActivityGoalRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { PAGE } from '../../ui/growthSlots';
import { hearGoals } from '../../ui/hearGoals';
import { type RewardItem, RewardRow } from '../../ui/RewardRow';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';

const TRIALS = 500_487;
const TIP = 6072;
/** What can be claimed comes first, what was claimed last. */
const Place = { claimable: 1, open: 2, claimed: 3 } as const;

const ShengJianShiLianSkin = skin('ShengJianShiLianSkin', {
  ...PAGE,
  parts: {
    txt_tip: { at: [4, 2], w: 596, style: 'dim' },
    list_goals: { at: [0, 28], w: PAGE.w, h: PAGE.h - 28, scroll: 'down', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});

const recordOf = ({ id, goal, type }: ActivityGoalRow) => gd.activity.getActivityBean(id, goal, type);

function placeOf(row: ActivityGoalRow): number {
  const state = recordOf(row)?.rewardState;
  if (state === Reward.taken) return Place.claimed;
  const isReached = state === undefined ? !!row.conditions && Logic.checkCondition(row.conditions) : state === Reward.ready;
  return isReached ? Place.claimable : Place.open;
}

function trial(row: ActivityGoalRow): RewardItem {
  const record = recordOf(row);
  const count = cm.goals[row.goal]?.count ?? 0;
  const now = record?.now.toNumber() ?? 0;
  const isReady = record?.rewardState === Reward.ready && now >= count;
  return {
    text: row.goalShow ?? '',
    progress: [now, count],
    rewards: BoxUtil.getItemOrBox(row.showReward),
    status: record?.rewardState === Reward.taken ? Reward.taken : isReady ? Reward.ready : 0,
    ...(isReady ? { button: '领取' } : { side: '未达成', color: 49 }),
    tap: () => ActivityModel.ins().send1(row.id, row.type, row.goal, 1),
  };
}

/** The trials of the holy sword, as goals with rewards. */
export class ShengJianShiLianPanel extends withSkin(UIBase, ShengJianShiLianSkin) {
  protected override myCreated(): void {
    hearGoals(this, this.showTrials, () => TRIALS);
  }

  override refr(): void {
    this.txt_tip.text = Lang.getId(TIP);
    this.showTrials();
    ActivityModel.ins().send3(cm.activitys[TRIALS]?.group);
  }
  private showTrials(): void {
    const rows = (cm.activitygoals[TRIALS] ?? []).filter(({ showcondition }) => !showcondition || Logic.checkCondition(showcondition));
    rows.sort((a, b) => placeOf(a) - placeOf(b) || a.type - b.type || a.goal - b.goal);
    this.list_goals.data = rows.map(trial);
  }
}
