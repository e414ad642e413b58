import type { ActivityGoalRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { Reward } from '../../../../core/Reward';
import { js_gameVars } from '../../../../core/settings';
import { horizontal, ring } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { loop } from '../../../../hud/loop';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { hearGoals } from '../../../../ui/hearGoals';
import { offerHelp } from '../../../../ui/help';
import { showClosed, showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { byIndex, goalRecord } from '../../goalRows';
import { PAGE } from '../../head';
import { payFor } from '../../purchase';
import { DrawPage, foot, footDot, stageParts } from '../DrawPage';
import { lit } from '../prizes';
import { WheelSpin } from '../WheelSpin';
import { dialParts, RADIUS, showLater } from './ActivityBaoJiDial';
import { BaoJiGrid, goalCell } from './BaoJiGrid';

const ODDS = 6062;
const SLOTS = 10;

const ActivityBaoJiGiftSkin = skin('ActivityBaoJiGiftSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    ...dialParts,
    img_wheel: { ...dialParts.img_wheel, source: `ui:wheel:${SLOTS}` },
    showReward: { ...dialParts.showReward, layout: ring(RADIUS) },
    btn_probability: { at: [480, 12], w: 108, h: 34, look: 'quiet', text: '概率公示' },
    lab_last: { at: [18, 244], w: 100, h: 24, text: '本轮大奖', style: 'heading', align: 'center', stroke: 1.2 },
    lastReward: { kind: 'item', cell: BaoJiGrid, at: [38, 274] },
    countReward: { kind: 'list', at: [12, 384], w: 330, h: 84, scroll: 'sideways', cell: BaoJiGrid, layout: horizontal({ gap: 10 }) },
    totalCnt: { kind: 'label', at: [352, 376], w: 236, h: 22, align: 'right', stroke: 1.2 },
    remainCnt: { kind: 'label', at: [352, 398], w: 236, h: 22, align: 'right', stroke: 1.2 },
    ani: { kind: 'group', at: [527, 450], touch: false },
    btnPay: { ...foot(), kind: 'button', look: 'next' },
    btnGo: { ...foot(), kind: 'button', look: 'main', text: '开始' },
    hint: footDot,
  },
});

/** The stage whose goals are shown: the earliest with something to claim, up to the present one. */
export function shownStage(goals: readonly ActivityGoalRow[], present: number): number {
  const left = goals.find(goal => (goal.turn ?? 0) <= present && goalRecord(goal)?.rewardState !== Reward.taken);
  return Math.min(left?.turn ?? present, goals.at(-1)?.turn ?? present);
}

/** Purchases bring turns of the dial, which the player starts. */
export class ActivityBaoJiGift extends withSkin(DrawPage, ActivityBaoJiGiftSkin) {
  private spin!: WheelSpin;

  protected override myCreated(): void {
    hearGoals(this, this.updateInfo);
    this.hear(gd.activity, { crit: this.updateInfo, critResult: this.showResult });
    gd.angler.firstOpenBaoJiGift = false;
    this.spin = new WheelSpin(this.point, SLOTS, [this.btnGo, this.btnPay]);
    loop(this.ani, 'xiaoxiao_eff_1', [0, 0]);
    offerHelp(this, this.btn_probability, ODDS);
    this.btn_probability.visible = Boolean(js_gameVars.channelDrumlin);
    this.addAutoEventListener(() => payFor(this.settings[1] ?? 0), this.btnPay);
    this.addAutoEventListener(() => ActivityModel.ins().send156(this.actMsg.id), this.btnGo);
  }

  /** The box with the prizes, the payment, and how often it can be bought. */
  private get settings(): number[] {
    return splitNum(this.actMsg.param);
  }
  private get goals(): ActivityGoalRow[] {
    return [...(cm.activitygoals[this.actMsg.id] ?? [])].sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
  }

  protected override showPage(): void {
    this.showReward.data = BoxUtil.getBoxList(this.settings[0] ?? 0);
  }
  protected override showTime(): void {}

  protected override updateInfo(): void {
    const info = gd.activity.baoJiGiftInfo;
    const limit = this.settings[2] ?? 0;
    const left = Math.max(0, limit - (info?.buyCount ?? 0));
    const waits = !!info && info.buyCount > info.turnCount;
    this.btnGo.visible = this.ani.visible = this.hint.visible = waits;
    this.btnPay.visible = !waits;
    if (left > 0) showPrice(this.btnPay, '购买', '80TT购买');
    else showClosed(this.btnPay, '已购买');
    if (!info) return;
    this.showGoals(info.turn);
    this.remainCnt.html = `当前剩余购买次数：${lit(`${left}/${limit}`)}`;
    this.totalCnt.html = `累计购买：${lit(info.totalCount - this.before(info.turn))}次`;
    gd.angler.baoJiGiftBtnHint = waits;
    gd.angler.redraw();
  }

  private showGoals(turn: number): void {
    const stage = shownStage(this.goals, turn);
    const goals = this.goals.filter(goal => goal.turn === stage);
    const last = goals.pop();
    this.lastReward.data = last && goalCell(last);
    this.countReward.data = goals.sort(byIndex).map(goalCell);
  }

  /** Purchases that earlier stages took. */
  private before(turn: number): number {
    const last = new Map(this.goals.filter(goal => (goal.turn ?? 0) < turn).map(goal => [goal.turn, Number(goal.goalShow) || 0]));
    return [...last.values()].reduce((sum, count) => sum + count, 0);
  }

  private showResult(): void {
    const result = gd.activity.baoJiGiftResult;
    if (!result) return;
    this.spin.turnTo(result.index);
    showLater(result.items);
  }
}
