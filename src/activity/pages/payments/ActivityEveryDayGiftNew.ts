import type { ActivityGoalRow } from '../../../config/rows';
import { gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { ItemRenderer } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { WINDOW_ACTS } from '../../../ui/item/CellRecord';
import { BagEquipRender48, ExtraEffBagEquipRender } from '../../../ui/item/cells';
import { BoxUtil } from '../../../util/BoxUtil';
import { ActivityPage } from '../ActivityPage';
import { goalRecord } from '../goalRows';
import { PAGE } from '../head';
import { rewardPageParts } from '../rewardPage';
import { todaysGifts } from './dailyPay';
import { byDays, rebateGoals } from './rebate';

/** The days that fill the bar. */
const FULL = 30;

const claim = ({ id, type, goal }: ActivityGoalRow): void => ActivityModel.ins().send1(id, type, goal, 1);

/** The reward of a goal: lit while it can be claimed, grey once it was. */
function prizeOf(goal: ActivityGoalRow) {
  const state = goalRecord(goal)?.rewardState;
  const acts = state === Reward.ready && { from: WINDOW_ACTS };
  return BoxUtil.getItemOrBox(goal.showReward)
    .slice(0, 1)
    .map(cell => Object.assign(cell, { extraEff: state === Reward.ready, showGray: state === Reward.taken }, acts))[0];
}

const DayGoalSkin = skin('ActivityEveryDayGiftRender1Skin', {
  w: 54,
  h: 70,
  parts: {
    txt_count: { w: 54, h: 20, align: 'center', valign: 'middle', size: 13 },
    item: { kind: 'item', cell: BagEquipRender48, at: [3, 20] },
    hint: { kind: 'image', source: 'h_hint', at: [42, 18], w: 12, h: 12, touch: false },
  },
});

/** A number of days with payments, and its reward. */
class ActivityEveryDayGiftNewRender1 extends withSkin(ItemRenderer<ActivityGoalRow>, DayGoalSkin) {
  protected override createChildren(): void {
    this.on('tap', () => this.data && claim(this.data));
  }

  protected override dataChanged(): void {
    this.txt_count.text = `${this.data.goal}天`;
    this.item.data = prizeOf(this.data);
    this.hint.visible = goalRecord(this.data)?.rewardState === Reward.ready;
  }
}

const ActivityEveryDayGiftNewSkin = skin('ActivityEveryDayGiftNewSkin', {
  ...PAGE,
  parts: {
    ...rewardPageParts,
    img_strip: { source: 'ui:inset', at: [0, 98], w: 604, h: 122 },
    txt_day: { at: [14, 102], w: 340, h: 22, valign: 'middle' },
    img_bar: { kind: 'progress', at: [14, 128], w: 350, h: 10 },
    rewardList: {
      kind: 'list',
      at: [14, 144],
      w: 450,
      h: 72,
      scroll: 'sideways',
      cell: ActivityEveryDayGiftNewRender1,
      layout: horizontal({ gap: 6 }),
    },
    grp_item: { kind: 'item', cell: ExtraEffBagEquipRender, at: [500, 118] },
    scro_list: { ...rewardPageParts.scro_list, at: [0, 226], h: 258 },
    txt_recharge: { at: [354, 102], w: 130, h: 22, valign: 'middle', align: 'right' },
  },
});

/** Gifts for what is paid today, and above them those for the days with a payment. */
export class ActivityEveryDayGiftNew extends withSkin(ActivityPage, ActivityEveryDayGiftNewSkin) {
  protected override readonly rules = () => this.actMsg.description;

  private get rebate(): readonly ActivityGoalRow[] {
    return rebateGoals(gd.activity.getfanliAct()?.id ?? 0);
  }

  protected override myCreated(): void {
    this.grp_item.scale = 1.35;
    this.addAutoEventListener(() => {
      const last = this.rebate.at(-1);
      if (last && goalRecord(last)?.rewardState === Reward.ready) claim(last);
    }, this.grp_item);

    this.hear(gd.recharge, { payments: this.showGifts });
    this.hear(gd.activity, { days: this.showDays, goal: this.showRebate, goalBeside: this.showRebate });
  }

  protected override showTime(): void {}

  protected override updateInfo(): void {
    this.showGifts();
    this.showRebate();
  }

  private showGifts(): void {
    const gifts = todaysGifts();
    if (gifts.length === 0) return;
    this.list.data = gifts;
    this.txt_recharge.text = `今日累充：${gd.recharge.dayTotalRecharge / 100}`;
  }

  private showRebate(): void {
    const last = this.rebate.at(-1);
    this.rewardList.data = this.rebate.slice(0, -1).sort(byDays);
    this.grp_item.data = last && prizeOf(last);
    this.showDays();
  }

  private showDays(): void {
    const days = gd.activity.dailyRebateDays[gd.activity.getfanliAct()?.id ?? 0] ?? 0;
    this.txt_day.text = `累计充值 ${days} 天`;
    this.img_bar.value = days / FULL;
  }
}
