import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { boxOrItems, setting } from '../../../config/setting';
import { gd } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import type { GoalFace } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { goalRecord, noneLeft } from '../goalRows';
import { ActivityGoal, goalPageParts } from '../goals/ActivityGoal';
import { PAGE } from '../head';
import { LevelAlthleticsRender } from '../races/ActivityLevelAlthletics';
import { byDays, rebateGoals } from './rebate';

/** Kinds of activities that name their great rewards themselves. */
const NAMES_REWARDS = [23, 34];
/** The great rewards that activities for days with payments show above their goals; those of the `activityType` 23 and 34 name their own. */
const greatRewards = setting(5001, boxOrItems);
const WORDS = 228;

/** A number of days with payments; of some rewards there are only so many. */
class ActivityFanliRender extends LevelAlthleticsRender {
  protected override faceOf(goal: ActivityGoalRow, activity: ActivityRow): GoalFace {
    const face = super.faceOf(goal, activity);
    if (face.status === 3) return noneLeft;
    if (face.status === 1) return { ...face, button: '领 取' };
    if (face.status === 4) return { status: 0, side: face.button, color: WORDS };
    return face.status === 0 ? { status: 0, side: '未达成', color: WORDS } : face;
  }

  protected override showProgress(goal: ActivityGoalRow): void {
    if (goal.count && goalRecord(goal)) super.showProgress(goal);
    else this.txt_jindu.text = '';
  }
}

const ActivityFanliSkin = skin('ActivityFanliSkin', {
  ...PAGE,
  parts: {
    ...goalPageParts,
    img_strip: { source: 'ui:inset', at: [0, 98], w: 604, h: 80 },
    txt_day: { at: [16, 108], w: 170, h: 28, style: 'strong', valign: 'middle' },
    txt_today: { at: [16, 140], w: 170, h: 28, valign: 'middle' },
    list_reward: { at: [202, 108], w: 388, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    scro_list: { ...goalPageParts.scro_list, at: [0, 184], h: 300 },
  },
});

/** Rewards for the days on which something was paid. */
export class ActivityFanli extends withSkin(ActivityGoal, ActivityFanliSkin) {
  protected override readonly timeLook = { quiet: true } as const;

  protected override myCreated(): void {
    super.myCreated();
    this.list.renderer = ActivityFanliRender;

    this.hear(gd.activity, { days: this.showMyDay, huntGifts: this.showMyDay });
    this.hear(gd.recharge, { payments: this.showMyDay });
  }

  protected override ask(): void {
    ActivityModel.ins().send27(this.actMsg.id);
  }

  protected override showPage(): void {
    const own = NAMES_REWARDS.includes(this.actMsg.activityType ?? 0);
    const rewards = own ? rebateGoals(this.actMsg.id)[0]?.showReward2 : greatRewards();
    this.list_reward.data = BoxUtil.getItemOrBox(rewards);
    this.showMyDay();
  }

  protected override goals(): ActivityGoalRow[] {
    return [...rebateGoals(this.actMsg.id)].sort(byDays);
  }

  private showMyDay(): void {
    this.txt_day.text = `累计天数：${gd.activity.dailyRebateDays[this.actMsg.id] ?? 0}天`;
    this.txt_today.text = `今日充值：${gd.recharge.dayRealTotalRecharge}元`;
  }
}
