import { question } from '../../../../core/Answer';
import { gd } from '../../../../core/live';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { Logic } from '../../../../util/Logic';
import { PAGE } from '../../head';
import { askFirst } from '../askFirst';
import { DrawPage, foot, stageParts } from '../DrawPage';
import { lit } from '../prizes';
import { WheelSpin } from '../WheelSpin';

const RULES = 6044;
/** Before the wheel of money turns for a price; can be ticked away. */
const askToTurn = question<[price: number | undefined]>(123);
const SLOTS = 8;
const RADIUS = 126;
const MIDDLE = { x: 302, y: 203 };

/** What can be won is money, more or less of it. */
const coins: Record<`img_coin${number}`, Part> = Object.fromEntries(
  Array.from({ length: 2 * SLOTS }, (_, at) => {
    const turn = (Math.PI * (at - (at % 2))) / SLOTS;
    const [source, size] = at % 2 ? ['ui:item.6:tied-scroll', 36] : ['ui:cell.6', 50];
    const [x, y] = [MIDDLE.x + RADIUS * Math.sin(turn), MIDDLE.y - RADIUS * Math.cos(turn)];
    return [`img_coin${at}`, { source, at: [x - size / 2, y - size / 2], w: size, h: size, touch: false }];
  }),
);

const ActivityDialSkin = skin('ActivityDialSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    img_wheel: { source: `ui:wheel:${SLOTS}`, at: [MIDDLE.x - 161, MIDDLE.y - 161], w: 322, h: 322, touch: false },
    ...coins,
    img_arrow: { source: 'ui:needle', at: [266, 108], w: 72, h: 190, touch: false },
    img_2: { source: 'ui:title', at: [14, 364], w: 88, h: 26, text: '累计获得', touch: false },
    txt_hasget: { at: [106, 364], w: 140, h: 26, valign: 'middle', size: 18, color: '#F4C566', font: 'title', stroke: 1.4 },
    txt_leftTime: { at: [18, 398], w: 200, h: 44, style: 'strong', stroke: 1.4 },
    img_1: { source: 'ui:title', at: [14, 446], w: 88, h: 26, text: '再充灵符', touch: false },
    txt_need: { at: [106, 446], w: 140, h: 26, valign: 'middle', size: 16, stroke: 1.4 },
    txt_max: { at: [18, 446], w: 240, h: 24, valign: 'middle', stroke: 1.4, text: '抽奖次数已全部获取' },
    btn_go: { ...foot(1), look: 'next', text: '前往' },
    btn_goTo: { ...foot(), look: 'main', text: '抽奖' },
  },
});

/** A wheel that pays in currency. */
export class ActivityDial extends withSkin(DrawPage, ActivityDialSkin) {
  protected override readonly rules = () => RULES;
  private spin!: WheelSpin;
  /** What was won in all, as the page shows it. */
  private income?: number;

  protected override myCreated(): void {
    this.hear(gd.activity, { coinDial: this.showDraw });
    this.img_arrow.centerAnchor();
    this.spin = new WheelSpin(this.img_arrow, SLOTS, [this.btn_goTo]);
    this.addAutoEventListener(this.confirm, this.btn_goTo);
    this.addAutoEventListener(() => Logic.checkLinkOpen(this.actMsg.link), this.btn_go);
  }

  private get record() {
    return gd.activity.dialData[this.actMsg.id];
  }

  /** Draws that cost something are asked for first. */
  private confirm(): void {
    const { record } = this;
    if (record?.cost === 0) this.draw();
    else if (record || gd.activity.dialTips === false) askFirst('dialTips', askToTurn, () => this.draw(), record?.cost);
  }

  private draw(): void {
    ActivityModel.ins().send30(this.actMsg.id);
  }

  protected override updateInfo(): void {
    this.updataHasGet();
  }

  private updataHasGet(): void {
    const { record } = this;
    if (!record) return;
    const { cost, extraRechargeCount: missing, income, wheelNum } = record;
    this.income = income;
    this.txt_leftTime.html = `${cost ? `消耗：${lit(cost)}灵符\n` : ''}剩余次数：${lit(wheelNum)}`;
    this.img_1.visible = this.txt_need.visible = missing !== 0;
    this.txt_max.visible = missing === 0;
    this.txt_need.text = String(missing);
    this.txt_hasget.text = String(income);
  }

  /** A draw always wins something: the hand turns to it before the page tells. */
  private showDraw(): void {
    const { record } = this;
    if (!record) return;
    if (this.income === undefined || record.income === this.income) return this.updataHasGet();
    this.income = record.income;
    this.spin.turnTo((record.index + SLOTS - 1) % SLOTS, () => this.updataHasGet());
  }
}
