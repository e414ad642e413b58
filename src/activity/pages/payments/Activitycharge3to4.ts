import type { ActivityGoalRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { type RadioButton, RadioGroup } from '../../../engine/Button';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { UIEffect } from '../../../ui/marks';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { ALWAYS } from '../Countdown';
import { goalRecord } from '../goalRows';
import { ActivityGoal, goalPageParts } from '../goals/ActivityGoal';
import { PAGE } from '../head';

const LISTED = 1;
const WORDS = ['未达成', '领取', '已领取'];

const gear = (at: number) => ({ kind: 'radio', look: 'row', at: [124 * at, 100], w: 116, h: 40, visible: false }) as const;
const Activitycharge3to4Skin = skin('Activitycharge3to4Skin', {
  ...PAGE,
  parts: {
    ...goalPageParts,
    btn_0: gear(0),
    btn_1: gear(1),
    btn_2: gear(2),
    txt_recharge: { at: [372, 100], w: 124, h: 40, valign: 'middle', align: 'right' },
    go_recharge: { kind: 'button', at: [504, 100], w: 100, h: 40, text: '充值', look: 'next' },
    scro_list: { ...goalPageParts.scro_list, at: [0, 148], h: 240 },
    img_last: { source: 'ui:plate.lit', at: [0, 396], w: 604, h: 88 },
    list_item: { at: [16, 410], cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    txt_pro: { at: [380, 410], w: 88, h: 60, align: 'right', valign: 'middle' },
    btn_get: { at: [480, 420], w: 110, h: 42, look: 'main' },
  },
});

/** The goals of a day by what must be paid, each sum with a great reward at its end. */
function gearsOf(goals: readonly ActivityGoalRow[]): Map<number, ActivityGoalRow[]> {
  const gears = new Map<number, ActivityGoalRow[]>();
  for (const goal of goals) {
    const amount = Number(cm.goals[goal.goal]?.param) || 0;
    if (amount) gears.set(amount, [...(gears.get(amount) ?? []), goal]);
  }
  return new Map([...gears].sort(([one], [other]) => one - other));
}

/** Payments of a day in up to three sums. */
export class Activitycharge3to4 extends withSkin(ActivityGoal, Activitycharge3to4Skin) {
  protected override readonly timeLook = ALWAYS;
  private gears = new Map<number, ActivityGoalRow[]>();
  private readonly choice = new RadioGroup();

  private get buttons(): RadioButton[] {
    return [this.btn_0, this.btn_1, this.btn_2];
  }
  private get gear(): ActivityGoalRow[] {
    return this.gears.get(Number(this.choice.selectedValue)) ?? [];
  }
  private get last(): ActivityGoalRow | undefined {
    return this.gear.findLast(goal => goal.type !== LISTED);
  }

  protected override myCreated(): void {
    super.myCreated();
    for (const button of this.buttons) button.group = this.choice;
    this.listen(this.choice, 'change', () => this.updateInfo());
    this.addAutoEventListener(() => Logic.openPay(), this.go_recharge);
    this.addAutoEventListener(() => {
      if (this.last) ActivityModel.ins().send1(this.actMsg.id, this.last.type, this.last.goal, 1);
    }, this.btn_get);

    this.hear(gd.recharge, {
      payments: () => {
        this.txt_recharge.text = `今日真充：${gd.recharge.dayRealTotalRecharge}元`;
      },
    });
  }

  /** The hub has asked for the group. */
  protected override ask(): void {}

  protected override showPage(): void {
    this.gears = gearsOf(cm.activitygoals[this.actMsg.id] ?? []);
    const amounts = [...this.gears.keys()];
    for (const [at, button] of this.buttons.entries()) {
      button.visible = at < amounts.length;
      button.value = amounts[at];
      button.label = `${amounts[at]}元`;
    }
    this.choice.selectedValue = amounts[0];
  }

  protected override goals(): ActivityGoalRow[] {
    return this.gear.filter(goal => goal.type === LISTED);
  }

  override updateInfo(): void {
    super.updateInfo();
    this.txt_recharge.text = `今日真充：${gd.recharge.dayRealTotalRecharge}元`;
    this.showLast();
    for (const button of this.buttons)
      this.updateHint(
        button,
        this.gears.get(Number(button.value))?.some(goal => goalRecord(goal)?.rewardState === Reward.ready),
      );
  }

  private showLast(): void {
    const { last } = this;
    const record = last && goalRecord(last);
    this.list_item.data = BoxUtil.getItemOrBox(last?.showReward);
    this.img_last.visible = this.btn_get.visible = this.txt_pro.visible = last !== undefined;
    const isReached = record?.rewardState === Reward.ready;
    this.img_last.source = isReached ? 'ui:plate.lit' : 'ui:plate';
    this.btn_get.label = WORDS[record?.rewardState ?? 1] ?? '';
    this.btn_get.enabled = isReached || !record;
    this.updateUIEff(this.btn_get, isReached ? UIEffect.BUTTON_EFF_RED : null);
    this.txt_pro.text = record ? `${record.now.toNumber()}/${cm.goals[last!.goal]?.count ?? 0}` : '';
  }
}
