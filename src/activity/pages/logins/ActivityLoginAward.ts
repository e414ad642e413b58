import type { Cell } from '../../../config/cm';
import type { ActivityGoalRow } from '../../../config/rows';
import { cm } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { ItemRenderer } from '../../../engine/List';
import { tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { BoxUtil } from '../../../util/BoxUtil';
import { headParts, PAGE } from '../head';
import { awardParts, LoginPage, stateOf } from './LoginPage';

declare module '../../../config/rows' {
  interface ActivityGoalRow {
    /** The reward that stands for the day. */
    showReward2?: Cell;
  }
}

/** The day to begin with: the first that can be claimed, else the first that is still to come, else the first. */
export function startDay(states: readonly (number | undefined)[]): number {
  const open = states.indexOf(1);
  return Math.max(0, open >= 0 ? open : states.indexOf(0));
}

interface Title {
  day: number;
  goal: ActivityGoalRow;
}

/** The height of a day in the strip. */
const TILE = 160;
const TitleSkin = skin('ActivityLoginAwardTitleSkin', {
  frame: 'row',
  w: 80,
  h: TILE,
  parts: {
    lab_title: { at: [2, 16], w: 76, h: 26, align: 'center', valign: 'middle', font: 'title', size: 16 },
    item: { kind: 'item', at: [10, 66], touch: false },
    group_got: { kind: 'image', source: 'ui:seal', at: [5, 80], w: 70, h: 34, text: '已领取' },
    hint: { kind: 'image', source: 'h_hint', at: [70, -2], w: 12, h: 12 },
    img_light: { source: 'ui:select', w: 80, h: TILE, touch: false },
  },
});

/** A day in the strip. */
class ActivityLoginAwardTitle extends withSkin(ItemRenderer<Title>, TitleSkin) {
  protected override createChildren(): void {
    this.selectedChanged();
  }

  protected override selectedChanged(): void {
    this.img_light.visible = this.selected;
  }

  protected override dataChanged(): void {
    const { day, goal } = this.data;
    const state = stateOf(goal);
    const isKnown = state !== undefined;
    this.touchEnabled = this.touchChildren = this.item.visible = isKnown;
    this.lab_title.text = isKnown ? `第${day}天` : '';
    this.item.data = BoxUtil.getItemOrBox(goal.showReward2 || goal.showReward)[0];
    this.item.alpha = state === Reward.taken ? 0.5 : 1;
    this.shining = state === Reward.ready;
    this.hint.visible = state === Reward.ready;
    this.group_got.visible = state === Reward.taken;
  }
}

const DAYS = 7;
const award = awardParts(350);
const ActivityLoginAwardSkin = skin('ActivityLoginAwardSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    group_titiles: { kind: 'list', at: [10, 118], cell: ActivityLoginAwardTitle, layout: tile({ columns: DAYS, gap: 5 }) },
    img_ground: award.ground,
    day_num: { kind: 'label', at: [4, 304], w: 400, h: 36, style: 'heading', valign: 'middle' },
    item_list: award.list,
    btn_get: award.button,
  },
});

/** A strip of days, and the reward of the chosen one. */
export class ActivityLoginAward extends withSkin(LoginPage, ActivityLoginAwardSkin) {
  private curDay = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.group_titiles, 'itemTap', ({ item }) => this.onSelectClick(item.day));
    this.addAutoEventListener(() => this.claim(this.goals[this.curDay]), this.btn_get);
  }

  private get goals(): readonly ActivityGoalRow[] {
    return cm.activitygoals[this.actMsg.id] ?? [];
  }

  protected override updateInfo(): void {
    this.group_titiles.data = this.goals.slice(0, DAYS).map((goal, at): Title => ({ day: at + 1, goal }));
    this.onSelectClick(startDay(this.goals.map(stateOf)) + 1);
  }

  onSelectClick(day: number): void {
    const goal = this.goals[day - 1];
    if (stateOf(goal) === undefined) return;
    this.curDay = day - 1;
    this.day_num.text = `第${day}天奖励`;
    this.group_titiles.selectedItem = this.group_titiles.data.getItemAt(day - 1);
    this.showAward(this.item_list, this.btn_get, goal);
  }
}
