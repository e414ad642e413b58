import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { Reward } from '../../../core/Reward';
import { ItemRenderer } from '../../../engine/List';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BoxUtil } from '../../../util/BoxUtil';
import { goalRecord } from '../goalRows';

/** A day on which the player logs in, and its goal. */
export interface LoginDay {
  day: number;
  goal: ActivityGoalRow;
  activity: ActivityRow;
}

const LAST = 7;

const ActivityLoginDayItemSkin = skin('ActivityLoginDayItemSkin', {
  frame: 'row',
  w: 80,
  h: 104,
  parts: {
    txt_day: { at: [4, 74], w: 72, h: 24, align: 'center', valign: 'middle', font: 'title', size: 16 },
    item: { kind: 'item', at: [10, 9] },
    hint: { kind: 'image', source: 'h_hint', at: [70, -2], w: 12, h: 12, touch: false },
    img_got: { source: 'ui:seal', at: [5, 26], w: 70, h: 34, text: '已领取', touch: false },
  },
});

/** The reward of a day: a tap claims it. */
export class ActivityLoginDayItem extends withSkin(ItemRenderer<LoginDay>, ActivityLoginDayItemSkin) {
  protected override createChildren(): void {
    this.on('tap', this.claim, this);
  }

  private get state(): number | undefined {
    return this.data && goalRecord(this.data.goal)?.rewardState;
  }

  protected override dataChanged(): void {
    const { data, state } = this;
    const claimable = state === Reward.ready;
    const isKnown = data !== undefined && state !== undefined;
    this.txt_day.text = isKnown ? `第${data.day}天` : '';
    this.item.visible = isKnown;
    if (isKnown) this.item.data = BoxUtil.getItemOrBox(data.goal.showReward)[0];
    // While the day can be claimed the whole of it is one button; else its item explains itself.
    this.touchEnabled = claimable;
    this.item.touchEnabled = this.item.touchChildren = !claimable;
    this.hint.visible = this.shining = claimable;
    this.img_got.visible = state === Reward.taken;
    this.item.alpha = state === Reward.taken ? 0.5 : 1;
    this.widen(data?.day === LAST ? 184 : 80);
  }

  private widen(width: number): void {
    if (this.width === width) return;
    this.width = width;
    this.txt_day.width = width - 8;
    this.hint.x = width - 10;
    this.item.x = (width - 60) / 2;
    this.img_got.x = (width - 70) / 2;
  }

  private claim(): void {
    if (this.state !== Reward.ready) return;
    const { activity, goal } = this.data!;
    ActivityModel.ins().send1(activity.id, goal.type, goal.goal, 1);
  }
}
