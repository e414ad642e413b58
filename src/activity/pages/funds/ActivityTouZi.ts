import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { splitNum } from '../../../config/split';
import { gd } from '../../../core/live';
import { vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { hearGoals } from '../../../ui/hearGoals';
import { UIEffect } from '../../../ui/marks';
import { type GoalFace, HALF, halfRowParts } from '../../../ui/RewardRow';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook, limitedTime } from '../Countdown';
import { goalsOf } from '../goalRows';
import { GoalRender } from '../goals/GoalRender';
import { headParts, PAGE } from '../head';

const DIAMONDS = 2;
/** The only tier. */
const TIER = 1;

/** A reward of the investment. */
class TouziItem extends withSkin(
  GoalRender,
  skin('TouziItemSkin', {
    frame: 'row',
    w: HALF,
    h: 64,
    parts: {
      ...halfRowParts,
      txt_limit: { ...halfRowParts.txt_limit, h: 22 },
      txt_jindu: { ...halfRowParts.txt_jindu, at: [10, 34], w: 56 },
      bar_jindu: { ...halfRowParts.bar_jindu, at: [10, 30], w: 50, h: 4 },
    },
  }),
) {
  /** Half a row has no room for more. */
  protected override faceOf(goal: ActivityGoalRow, activity: ActivityRow): GoalFace {
    const face = super.faceOf(goal, activity);
    return face.status === 1 ? { ...face, button: '领取' } : face;
  }
}

const list = { kind: 'list', cell: TouziItem, layout: vertical({ gap: 6 }) } as const;
const ActivityTouZiSkin = skin('ActivityTouZiSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    scro_left: { at: [0, 98], w: HALF, h: 304 },
    list_left: { ...list, in: 'scro_left' },
    scro_right: { at: [PAGE.w - HALF, 98], w: HALF, h: 304 },
    list_right: { ...list, in: 'scro_right' },
    img_foot: { source: 'ui:inset', at: [0, 408], w: 604, h: 76 },
    txt_cost: { at: [16, 408], w: 430, h: 76, style: 'strong', valign: 'middle' },
    btn_buy: { at: [466, 424], w: 126, h: 44, look: 'main' },
  },
});

/** An investment with the game's own money, and the two rows of rewards that it opens. */
export class ActivityTouZi extends withSkin(ActivityPage, ActivityTouZiSkin) {
  protected override readonly timeLook: CountdownLook = { ...ALWAYS, rule: 'clock', ended: () => this.showOrHideTime() };

  private get isBought(): boolean {
    return gd.activity.touZiAlreadyBought?.[this.actMsg.id] === true;
  }
  private get price(): number {
    return splitNum(this.actMsg.param)[1] ?? 0;
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => ActivityModel.ins().send259(TIER, this.actMsg.id), this.btn_buy);

    hearGoals(this, this.updateInfo);
    this.hear(gd.activity, { investmentTaken: this.updateInfo });
    this.hear(gd.bag, { items: this.showLight });
  }

  protected override updateInfo(): void {
    const goals = goalsOf(this.actMsg).map(config => ({ config, msg: this.actMsg }));
    this.list_left.data = goals.filter(({ config }) => config.type === TIER);
    this.list_right.data = goals.filter(({ config }) => config.type !== TIER);
    this.txt_cost.text = `投资 ${this.price} 灵符，奖励全部开放`;
    this.showOrHideTime();
    if (this.isBought) showClosed(this.btn_buy, '已投资');
    else showPrice(this.btn_buy, '投资');
    this.showLight();
  }
  private showLight(): void {
    const canBuy = !this.isBought && gd.bag.getCount(DIAMONDS, true) >= this.price;
    this.updateUIEff(this.btn_buy, canBuy ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** Told as long as the investment can be made. */
  private showOrHideTime(): void {
    this.txt_time.visible = !this.isBought && (limitedTime(this.actMsg, ALWAYS.days)?.timedis ?? 0) > 0;
  }
}
