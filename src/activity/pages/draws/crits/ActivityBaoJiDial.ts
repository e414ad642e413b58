import { splitNum } from '../../../../config/split';
import { giftContents } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { Reward } from '../../../../core/Reward';
import { clock } from '../../../../engine/clock';
import { horizontal, ring } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import type { In } from '../../../../net/records';
import { hearGoals } from '../../../../ui/hearGoals';
import { BagEquipRender48bg1 } from '../../../../ui/item/cells';
import { showYuan } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { goalRecord, goalsOf } from '../../goalRows';
import { PAGE } from '../../head';
import { payFor } from '../../purchase';
import { DrawPage, foot, stageParts, timeLook } from '../DrawPage';
import { lit } from '../prizes';
import { WheelSpin } from '../WheelSpin';
import { BaoJiGrid, goalCell } from './BaoJiGrid';

/** The rewards show once the hand has come to rest. */
const REST = 3500;
const SLOTS = 10;
/** The first slot lies half a slot to the left of the top. */
const FIRST = -18;
const BAR = 411;
const MIDDLE = { x: 302, y: 190 };
export const RADIUS = 126;

export const dialParts = {
  img_wheel: { source: `ui:wheel:${SLOTS}:1`, at: [MIDDLE.x - 161, MIDDLE.y - 161], w: 322, h: 322, touch: false },
  showReward: {
    kind: 'list',
    at: [MIDDLE.x - 150, MIDDLE.y - 150],
    w: 300,
    h: 300,
    cell: BagEquipRender48bg1,
    layout: ring(RADIUS, { start: -90 + FIRST }),
  },
  light: { kind: 'image', source: 'ui:select', w: 54, h: 54, touch: false, visible: false },
  point: { kind: 'group', at: [MIDDLE.x, MIDDLE.y], touch: false },
  img_hand: { in: 'point', source: 'ui:needle', at: [-32, -88], w: 64, h: 176 },
} as const;

/** What a draw brought shows once the hand rests, also when the page was left meanwhile. */
export function showLater(items: In<4212>): void {
  clock.after(REST, () => giftContents.open(items));
}

const ActivityBaoJiDialSkin = skin('ActivityBaoJiDialSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    ...dialParts,
    lab_total: { at: [398, 322], w: 136, h: 24, align: 'right', stroke: 1.2, text: '累计购买：' },
    totalCnt: { kind: 'label', at: [534, 322], w: 54, h: 24, align: 'right', stroke: 1.2 },
    remainCnt: { kind: 'label', at: [398, 346], w: 190, h: 24, align: 'right', stroke: 1.2 },
    img_bar: { kind: 'progress', at: [42, 468], w: BAR, h: 8 },
    countReward: { kind: 'list', at: [12, 380], w: 444, h: 84, scroll: 'sideways', cell: BaoJiGrid, layout: horizontal({ gap: 14 }) },
    btnPay: { ...foot(), kind: 'button', look: 'main' },
  },
});

/** Every purchase turns the dial at once. */
export class ActivityBaoJiDial extends withSkin(DrawPage, ActivityBaoJiDialSkin) {
  protected override readonly timeLook = { ...timeLook('standard', 300), captionColor: undefined };
  private spin!: WheelSpin;

  protected override myCreated(): void {
    hearGoals(this, this.updateInfo);
    this.hear(gd.activity, { newCrit: this.updateInfo, newCritResult: this.showResult });
    this.spin = new WheelSpin(this.point, SLOTS, [this.btnPay], FIRST);
    this.point.rotation = -FIRST;
    this.addAutoEventListener(() => payFor(this.settings[2] ?? 0), this.btnPay);
  }

  /** The box with the prizes, how often the dial can be bought, and the payment. */
  private get settings(): number[] {
    return splitNum(this.actMsg.param);
  }

  protected override showPage(): void {
    const [box = 0, , recharge = 0] = this.settings;
    const rmb = cm.recharge[recharge]?.rmb;
    this.showReward.data = BoxUtil.getBoxList(box);
    showYuan(this.btnPay, rmb);
  }

  protected override updateInfo(): void {
    const info = gd.activity.newBaoJiGiftInfo;
    if (!info) return;
    const goals = goalsOf(this.actMsg).sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
    const reached = goals.filter(goal => (goalRecord(goal)?.rewardState ?? 0) > Reward.none).length;
    this.countReward.data = goals.map(goalCell);
    this.img_bar.value = Math.max(0, reached - 1) / Math.max(1, goals.length - 1);
    const limit = this.settings[1] ?? 0;
    const left = Math.max(0, limit - info.buyCount);
    this.remainCnt.html = `剩余购买次数：${lit(`${left}/${limit}`)}`;
    this.totalCnt.text = `${info.buyCount}次`;
    this.btnPay.visible = left > 0;
  }

  /** The prize that was drawn is framed. */
  private frame(): void {
    const turn = (this.point.rotation * Math.PI) / 180;
    this.light.setPosition(MIDDLE.x + RADIUS * Math.sin(turn) - 27, MIDDLE.y - RADIUS * Math.cos(turn) - 27);
    this.light.visible = true;
  }

  private showResult(): void {
    const result = gd.activity.newBaoJiGiftResult;
    if (!result) return;
    this.spin.turnTo(result.index, () => this.frame());
    this.light.visible = false; // a turn that is cut off has just shown its prize
    showLater(result.items);
  }
}
