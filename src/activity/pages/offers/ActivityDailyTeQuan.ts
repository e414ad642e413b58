import type { ActivityGoalRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { hearGoals } from '../../../ui/hearGoals';
import { SIZE } from '../../../ui/item/BagEquipRender';
import { cellOf } from '../../../ui/item/cells';
import { showYuan } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { getCol, ink } from '../../../util/logic/colours';
import { privilegeGoals } from '../../doors';
import { showTimeLeft } from '../Countdown';
import { goalRecord } from '../goalRows';
import { dayOffer } from '../payments/ActivityDailyRecharge';
import { payFor } from '../purchase';
import { NODE, RewardNode } from '../RewardNode';
import { claimGoal } from './chargeGoals';
import { OFFER, OfferWindow, offerWindowParts } from './OfferWindow';

const RETURNED = 57;
const PER_PAGE = 6;
/** The bar below the goals, and how far apart they stand. */
const BAR = 429;
const PITCH = 78;
const FRAME = 28;

/** The page with the first goal that is still ahead, else the last one. */
export function pageAhead(needs: readonly number[], count: number): number {
  const ahead = needs.findIndex(need => need > count);
  return Math.floor((ahead < 0 ? Math.max(0, needs.length - 1) : ahead) / PER_PAGE);
}

/** The bar reaches the last claimed goal of the page; it is full once all of the activity are. */
export const barShare = (claimed: number, all: number): number => (claimed === all ? 1 : (PITCH * Math.max(0, claimed - 1)) / BAR);

/** An item of the day in its own frame. */
class EffectBagEquip2 extends cellOf({ size: SIZE, ground: 'equip_grid6', effect: FRAME }) {}

const ActivityDailyTeQuanSkin = skin('ActivityDailyTeQuanSkin', {
  ...OFFER,
  h: 500,
  parts: {
    img_goals: { source: 'ui:inset', at: [16, 332], w: 528, h: 152 },
    ...offerWindowParts,
    img_items: { ...offerWindowParts.img_items, h: 80 },
    scro_items: { ...offerWindowParts.scro_items, w: 340 },
    list_items: { ...offerWindowParts.list_items, cell: EffectBagEquip2 },
    btn_buy: { ...offerWindowParts.btn_buy, at: [382, 262] },
    img_ylq: { source: 'ui:seal', at: [402, 258], w: 110, h: 52, text: '已激活', touch: false },
    txt_limit: { ...offerWindowParts.txt_limit, at: [32, 338], h: 28 },
    btn_all: { text: '全部奖励', look: 'quiet', at: [432, 337], w: 104, h: 30 },
    list_goals: { at: [48, 368], cell: RewardNode, layout: horizontal({ gap: PITCH - NODE.w }) },
    bar_goals: { at: [66, 458], w: BAR, h: 10 },
  },
});

/** A privilege that is activated anew each day; who does so often is rewarded besides. */
export class ActivityDailyTeQuan extends withSkin(OfferWindow, ActivityDailyTeQuanSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => privilegeGoals.toggle(this.activityId, this.goals), this.btn_all);

    hearGoals(this, this.showGoals, () => this.activityId);
    this.hear(gd.activity, { dailyRecharge: this.updateInfo });
  }

  override refr(): void {
    super.refr();
    const { activity } = this;
    if (!activity) return;
    ActivityModel.ins().send3(activity.group);
    gd.activity.see(activity.id);
    showTimeLeft(this, activity, { captionColor: ink.good });
  }

  protected override updateInfo(): void {
    this.showDay();
    this.showGoals();
  }

  private showDay(): void {
    const { id, param, description = '' } = this.activity!;
    const { dailyRechargeInfo, dailyRechargeDay, dailyRechargecoinCount } = gd.activity;
    const { needed, box } = dayOffer(param, dailyRechargeDay?.[id] ?? 1);
    const coins = dailyRechargecoinCount?.[id] ?? 0;
    const returned = coins ? `\n${Html.str(`激活后可返还灵符：${coins}`, getCol(RETURNED))}` : '';
    this.txt_desc.html = description + returned;
    showYuan(this.btn_buy, needed, '激活');
    this.list_items.data = BoxUtil.getBoxList(box);
    this.img_ylq.visible = dailyRechargeInfo?.[id] === 1;
    this.btn_buy.visible = !this.img_ylq.visible;
    this.txt_limit.text = `累计激活：${this.count}次`;
  }

  private get count(): number {
    return gd.activity.dailyRechargeCount?.[this.activityId] ?? 0;
  }

  private get goals(): ActivityGoalRow[] {
    return [...(cm.activitygoals[this.activityId] ?? [])].sort((one, other) => one.type - other.type || one.goal - other.goal);
  }
  private showGoals(): void {
    const { goals } = this;
    const page = pageAhead(
      goals.map(({ goal }) => cm.goals[goal]?.count ?? 0),
      this.count,
    );
    const shown = goals.slice(PER_PAGE * page, PER_PAGE * (page + 1));
    this.list_goals.data = shown.map(goal => ({
      needed: `${cm.goals[goal.goal]?.count}次`,
      reward: goal.showReward,
      state: goalRecord(goal)?.rewardState,
      claim: () => claimGoal(goal),
    }));
    this.bar_goals.value = barShare(shown.filter(goal => goalRecord(goal)?.rewardState === Reward.taken).length, goals.length);
  }

  protected override buy(): void {
    payFor(Number(this.activity?.param2));
  }
}
