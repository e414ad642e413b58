import { gd, ncm } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { In } from '../../../../net/records';
import { Logic } from '../../../../util/Logic';
import { PAGE } from '../../head';
import { boardParts, fillCell } from '../board';
import { DrawPage, stageParts } from '../DrawPage';
import { lit, prizeCell, prizesOf, showGained } from '../prizes';

const RULES = 477;
const REACHED = 50;
const SHORT = 49;
/** Yuan of a day that earn the second draw. */
const SECOND = 100;
/** Places from here on lie in the middle of the board. */
const MIDDLE = 16;
const PITCH = 70;
const [LEFT, TOP] = [122, 92];

/** Round the edge of a field of six by four, and a row in its middle. */
const edge = [
  ...[0, 1, 2, 3, 4, 5].map(x => [x, 0]),
  ...[1, 2].map(y => [5, y]),
  ...[5, 4, 3, 2, 1, 0].map(x => [x, 3]),
  ...[2, 1].map(y => [0, y]),
  ...[1, 2, 3, 4].map(x => [x, 1.5]),
].map(([x, y]) => [LEFT + PITCH * x!, TOP + PITCH * y!] as const);

const line = (y: number) => ({ kind: 'label', at: [18, y], w: 300, h: 24, valign: 'middle', stroke: 1.4 }) as const;
const button = (y: number, text: string) => ({ at: [330, y], w: 112, h: 36, look: 'main', text }) as const;
const dot = (y: number) => ({ kind: 'image', source: 'h_hint', at: [433, y - 4], w: 12, h: 12, touch: false }) as const;

const ActivityDailyDialSkin = skin('ActivityDailyDialSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    hint: { kind: 'label', at: [262, 22], w: 280, h: 44, size: 13, align: 'right', wrap: true, stroke: 1.2 },
    ...boardParts(edge),
    rechagre_txt: line(394),
    rechagre_txt2: line(436),
    btn_smoke: button(388, '抽奖'),
    btn_smoke2: button(430, '再抽一次'),
    hint_img: dot(388),
    hint_img2: dot(430),
    btn_rec: { at: [466, 428], w: 122, h: 40, look: 'next', text: '充值' },
  },
});

/** Two draws a day, for what was paid on it. */
export class ActivityDailyDial extends withSkin(DrawPage, ActivityDailyDialSkin) {
  protected override readonly callsOnce = true;
  protected override readonly rules = () => (this.actMsg.timeText ? RULES : undefined);

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.draw(this.drawn === 0 && this.paid > 0), this.btn_smoke);
    this.addAutoEventListener(() => this.draw(this.drawn < 2 && this.paid >= SECOND), this.btn_smoke2);
    this.addAutoEventListener(() => Logic.openPay(), this.btn_rec);

    this.hear(gd.activity, { dailyDial: this.updateInfo, dailyDialResult: (data: In<4352>) => showGained(data) });
    this.hear(gd.recharge, { payments: this.updataLabel });
  }

  private get drawn(): number {
    return gd.activity.dailyDialNum ?? 0;
  }
  private get paid(): number {
    return gd.recharge.dayRealTotalRecharge;
  }

  /** Both buttons send the same: the server knows which draw it is. */
  private draw(allowed: boolean): void {
    if (allowed) ActivityModel.ins().send350(this.actMsg.id);
    else ncm.err('不满足抽奖条件');
  }

  protected override showPage(): void {
    this.hint.html = this.actMsg.description;
  }

  protected override showTime(): void {}

  protected override updateInfo(): void {
    this.updataLabel();
    this.loadListArr();
  }

  private updataLabel(): void {
    this.hint_img.visible = false;
    if (!gd.activity.dailyDialData?.[this.actMsg.id]) return;
    const { drawn, paid } = this;
    const hasPaid = paid > 0;
    const hasPaidMore = paid >= SECOND;
    this.btn_smoke.visible = drawn === 0;
    this.btn_smoke.setLook(hasPaid ? 'main' : 'quiet');
    this.hint_img.visible = drawn === 0 && hasPaid;
    this.rechagre_txt.html = drawn === 0 ? lit(`今日任意真充(${Number(hasPaid)}/1)`, hasPaid ? REACHED : SHORT) : '';
    this.btn_smoke2.visible = drawn !== 2;
    this.btn_smoke2.setLook(hasPaidMore ? 'main' : 'quiet');
    this.hint_img2.visible = drawn !== 2 && hasPaidMore;
    const second = `今日累计真充${SECOND}元(${Math.min(SECOND, paid)}/${SECOND})`;
    this.rechagre_txt2.html = drawn === 2 ? '' : lit(second, hasPaidMore ? REACHED : SHORT);
  }

  private loadListArr(): void {
    const { id } = this.actMsg;
    const drawn = gd.activity.dailyDialData?.[id];
    for (const row of prizesOf(id, gd.activity.dailyDialTurn?.[id])) {
      const number = row.number ?? 0;
      const isGone = drawn?.[row.index ?? 0] === true;
      fillCell(this, number - 1, { ...prizeCell(row), isGone, ...(number > MIDDLE && { iconBg: 'sz_grid_bg' }) });
    }
  }
}
