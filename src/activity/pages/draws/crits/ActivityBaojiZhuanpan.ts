import { splitNum } from '../../../../config/split';
import { wheelReward } from '../../../../core/doors';
import { cm, gd, ncm } from '../../../../core/live';
import { present } from '../../../../core/present';
import { horizontal } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { ease, tween } from '../../../../engine/tween';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { showClosed, showYuan } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { PAGE } from '../../head';
import { payFor } from '../../purchase';
import { DrawPage, foot, footDot, stageParts, timeLook } from '../DrawPage';

const RULES = 445;
const SLOTS = 10;
const ROUNDS = 1080;
const DURATION = 2000;
const MIDDLE = { x: 302, y: 190 };
const RADIUS = 108;

/** By how much a reward can be multiplied, around the hand. */
const multiples = Object.fromEntries(
  Array.from({ length: SLOTS }, (_, at) => {
    const turn = (2 * Math.PI * (at + 1)) / SLOTS;
    const place = [MIDDLE.x + RADIUS * Math.sin(turn) - 26, MIDDLE.y - RADIUS * Math.cos(turn) - 16] as const;
    const look = { align: 'center', size: 22, font: 'title', color: '#FFF0C4', stroke: 2, text: `${at + 1}倍` } as const;
    return [`txt_multiple${at + 1}`, { at: place, w: 52, h: 32, ...look }];
  }),
) as Record<`txt_multiple${number}`, Part>;

const ActivityBaojiZhuanpanSkin = skin('ActivityBaojiZhuanpanSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    img_wheel: { source: `ui:wheel:${SLOTS}`, at: [MIDDLE.x - 150, MIDDLE.y - 150], w: 300, h: 300, touch: false },
    ...multiples,
    txt_desc: { ...stageParts.txt_desc, w: 124, h: 130 },
    grp_pointer: { at: [MIDDLE.x, MIDDLE.y], touch: false },
    img_hand: { in: 'grp_pointer', source: 'ui:needle', at: [-28, -76], w: 56, h: 152 },
    lab_reward: { at: [18, 376], h: 24, text: '本档奖励', style: 'heading', stroke: 1.2 },
    list_reward: { at: [18, 406], w: 300, h: 64, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    txt_end: { at: [336, 436], w: 120, h: 28, align: 'center', text: '已全部抽完', stroke: 1.2 },
    btn_buy: { ...foot(1), look: 'next' },
    btn_start: { ...foot(), look: 'main', text: '开始' },
    hint: footDot,
  },
});

/** Steps of payments, each with turns of a wheel that multiplies its reward. */
export class ActivityBaojiZhuanpan extends withSkin(DrawPage, ActivityBaojiZhuanpanSkin) {
  protected override readonly timeLook = { ...timeLook('remainder', 300), captionColor: undefined };
  protected override readonly rules = () => RULES + (this.tier?.num ?? 1);
  private isTurning = false;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.tier && payFor(this.payments[this.tier.num - 1] ?? 0), this.btn_buy);
    this.addAutoEventListener(this.start, this.btn_start);

    this.hear(gd.activity, { critWheel: this.updateInfo, critWheelResult: this.turn });
  }

  private get payments(): number[] {
    return splitNum(this.actMsg.param);
  }
  /** The last step that is open. */
  private get tier() {
    const data = gd.activity.baojiData;
    if (data?.activityId !== this.actMsg.id) return undefined;
    const tiers = present(data.beans);
    const closed = tiers.findIndex(({ display }) => !display);
    return tiers[(closed < 0 ? tiers.length : closed) - 1];
  }

  protected override showPage(): void {
    this.txt_desc.html = this.actMsg.description;
  }

  protected override updateInfo(): void {
    const { payments, tier } = this;
    this.txt_end.visible = this.hint.visible = this.btn_buy.visible = false;
    if (!tier) return;
    const { num, isPaid, count } = tier;
    const isOver = Boolean(isPaid) && num === payments.length && count === 0;
    const rmb = cm.recharge[payments[num - 1] ?? 0]?.rmb;
    this.txt_end.visible = isOver;
    this.btn_buy.visible = !isOver;
    if (isPaid) showClosed(this.btn_buy, '已购买');
    else showYuan(this.btn_buy, rmb);
    this.hint.visible = Boolean(isPaid) && !isOver;
    this.btn_start.setLook(count > 0 ? 'main' : 'quiet');
    this.list_reward.data = BoxUtil.getBoxList(cm.activityCrtgift[this.actMsg.id]?.[num]?.[0]?.box);
  }

  private start(): void {
    const { tier } = this;
    if (this.isTurning) return ncm.err('转盘正在转动中！');
    if (!tier) return;
    if (tier.count < 1) ncm.err('您的抽奖次数不足！');
    else ActivityModel.ins().send266(this.actMsg.id, tier.num);
  }

  private turn(): void {
    const result = gd.activity.baojiZP;
    if (this.isTurning) return ncm.err('转盘正在转动中！');
    const row = result && cm.activityCrtgift[result.activityId]?.[result.num]?.[result.index];
    if (!row) return ncm.err('数据未找到！');
    this.isTurning = true;
    this.grp_pointer.rotation %= 360;
    tween(this.grp_pointer)
      .to({ rotation: ROUNDS + (360 / SLOTS) * row.multiple }, DURATION, ease.quint.out)
      .call(() => {
        this.isTurning = false;
        wheelReward.toggle(this.actMsg);
      });
  }
}
