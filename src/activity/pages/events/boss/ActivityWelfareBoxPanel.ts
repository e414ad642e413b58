import type { Cell } from '../../../../config/cm';
import type { ActivityGoalRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { hearGoals } from '../../../../ui/hearGoals';
import { BagEquipRender48 } from '../../../../ui/item/cells';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Logic } from '../../../../util/Logic';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { lit } from '../../draws/prizes';
import { goalRecord } from '../../goalRows';
import { PAGE } from '../../head';
import { claimGoal, YUAN } from '../../offers/chargeGoals';
import { CellEffect } from '../../packs/CellEffect';
import { CARD, type CardState, PICTURE, paymentCardParts, paymentPageParts, showWay } from './paymentCard';

declare module '../../../../config/rows' {
  interface ActivityGoalRow {
    /** The effect that stands for a box, and a mark for each of its rewards. */
    effect?: number;
    interpret?: Cell;
  }
}
const stateOf = (goal: ActivityGoalRow) => (goalRecord(goal)?.rewardState ?? 0) as CardState;
const RANKS = [1, 0, 2];

/** The boxes of an activity: what can be claimed first, what was claimed last. */
const welfareBoxes = (activity: number): ActivityGoalRow[] =>
  (cm.activitygoals[activity] ?? [])
    .filter(({ showcondition }) => Logic.checkCondition(showcondition))
    .sort((one, other) => RANKS[stateOf(one)]! - RANKS[stateOf(other)]! || (one.index ?? 0) - (other.index ?? 0));

/** What the marks of the rewards say: sure, or by chance. */
const MARKS = ['', 'icon_bidiao', 'icon_gailv'];

const ActivityWelfareBoxRenderSkin = skin('ActivityWelfareBoxRenderSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    ...paymentCardParts,
    img_stage: { source: 'ui:stage:chest', ...PICTURE, touch: false },
    grp_ani: { at: [98, 120], touch: false },
    list_item: { in: 'scro_item', cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
  },
});

/** A box that today's payments open. */
class ActivityWelfareBoxRender extends withSkin(ItemRenderer<ActivityGoalRow>, ActivityWelfareBoxRenderSkin) {
  private readonly effect = new CellEffect();

  protected override createChildren(): void {
    this.btn_go.on('tap', () => this.data && this.open(this.data));
  }

  /** The window with the rewards opens with the box's own effect. */
  private open(box: ActivityGoalRow): void {
    if (stateOf(box) !== 1) return Logic.checkOpenRecharge(false);
    gd.activity.welFareBoxIndex = box.index ?? 0;
    claimGoal(box);
  }

  protected override dataChanged(): void {
    const { effect = 0, goalShow, showReward, interpret } = this.data;
    const marks = splitNum(interpret);
    this.effect.play(this.grp_ani, effect);
    this.txt_need.html = goalShow;
    this.list_item.data = BoxUtil.getItemOrBox(showReward).map((item, at) => Object.assign(item, { xieIcon: MARKS[marks[at] ?? 0] }));
    showWay(this, stateOf(this.data), '领取奖励', '已领取');
  }
}

const ActivityWelfareBoxSkin = skin('ActivityWelfareBoxSkin', {
  ...PAGE,
  parts: {
    ...paymentPageParts,
    list: { kind: 'list', in: 'scro_list', cell: ActivityWelfareBoxRender, layout: horizontal({ gap: 8 }) },
  },
});

/** Boxes for what is paid on a day. */
export class ActivityWelfareBoxPanel extends withSkin(ActivityPage, ActivityWelfareBoxSkin) {
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    hearGoals(this, this.updateInfo);
    this.hear(gd.activity, { mergedShop: this.updateInfo });
    this.hear(gd.recharge, { payments: this.updateInfo });
  }

  protected override updateInfo(): void {
    this.txt_paid.html = `今日累充：${lit(`${gd.recharge.dayTotalRecharge / YUAN}元`)}`;
    this.list.data = welfareBoxes(this.actMsg.id);
  }

  protected override closed(): void {
    gd.activity.welFareBoxIndex = 0;
  }
}
