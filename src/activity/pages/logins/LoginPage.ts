import type { ActivityGoalRow } from '../../../config/rows';
import { Reward } from '../../../core/Reward';
import type { Button } from '../../../engine/Button';
import type { List } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import type { Part } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { hearGoals } from '../../../ui/hearGoals';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { UIEffect } from '../../../ui/marks';
import { BoxUtil } from '../../../util/BoxUtil';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook } from '../Countdown';
import { goalRecord } from '../goalRows';
export const stateOf = (goal: ActivityGoalRow | undefined): number | undefined => goal && goalRecord(goal)?.rewardState;
const WORDS = ['暂未领取', '领取奖励', '已领取'];

/** A reward, and the button that claims it. */
export const awardParts = (y: number) =>
  ({
    ground: { source: 'ui:inset', at: [0, y], w: 604, h: 96, kind: 'image' },
    list: { at: [20, y + 18], w: 420, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }), kind: 'list' },
    button: { at: [456, y + 26], w: 130, h: 44, look: 'main', kind: 'button' },
  }) as const satisfies Record<string, Part>;

/** A page whose rewards belong to days with a login. */
export class LoginPage extends ActivityPage {
  protected override readonly timeLook: CountdownLook = { ...ALWAYS, rule: 'remainder' };

  protected override myCreated(): void {
    hearGoals(this, this.updateInfo);
  }

  /** Shows the reward of a goal and what its button can do. */
  protected showAward(list: List, button: Button, goal: ActivityGoalRow | undefined): void {
    const state = stateOf(goal);
    list.data = state === undefined ? [] : BoxUtil.getItemOrBox(goal?.showReward);
    if (state === undefined) return;
    button.label = WORDS[state] ?? '';
    button.enabled = state === Reward.ready;
    this.updateUIEff(button, state === Reward.ready ? UIEffect.BUTTON_EFF_RED : null);
  }

  protected claim(goal: ActivityGoalRow | undefined): void {
    if (goal) ActivityModel.ins().send1(this.actMsg.id, goal.type, goal.goal, 1);
  }
}
