import { rowsOf } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { loop } from '../../../../hud/loop';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { SIZE } from '../../../../ui/item/BagEquipRender';
import { BEST, cellOf } from '../../../../ui/item/cells';
import { Logic } from '../../../../util/Logic';
import { PAGE } from '../../head';
import { boardParts, fillCell, oval } from '../board';
import { DrawPage, foot, footDot, stageParts, timeLook } from '../DrawPage';
import { lit, prizeCell, prizesOf } from '../prizes';

/** A prize with a moving frame, whatever it is. */
export class LuckDialBagEquipRender1 extends cellOf({ size: SIZE, effect: BEST }) {}

const parts = {
  ...stageParts,
  img_bg: { ...stageParts.img_bg, source: 'ui:stage:open-treasure-chest' },
  img_words: { source: 'ui:glass', at: [8, 354], w: 452, h: 124, touch: false },
  ...boardParts(oval(10, 302, 196, 222, 118)),
  smoke_txt: { kind: 'label', at: [18, 360], w: 300, h: 24, style: 'strong', stroke: 1.4 },
  rechagre_txt: { kind: 'label', at: [18, 386], w: 340, h: 20, stroke: 1.2 },
  lab_reset: { at: [18, 410], w: 340, h: 20, stroke: 1.2 },
  hint: { kind: 'label', at: [18, 434], w: 420, h: 44, size: 13, stroke: 1.2, wrap: true, valign: 'bottom' },
  btn_rec: { ...foot(), look: 'next', text: '获取次数' },
  btn_smoke: { ...foot(), look: 'main', text: '抽奖' },
  hint_img: { ...footDot, kind: 'image' },
} as const;

/** Ten prizes that points earn. Once all were drawn the page asks for the next set, as often as the activity allows. */
export class ActivityLuckDial3 extends withSkin(DrawPage, skin('ActivityLuckDialSkin3', { ...PAGE, parts })) {
  protected override readonly timeLook = timeLook('remainder');
  protected override readonly rules = () => Number(this.actMsg.timeText) || undefined;
  private allTurnCnt = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(() => ActivityModel.ins().send88(this.actMsg.id), this.btn_smoke);
    this.addAutoEventListener(() => Logic.checkLinkOpen(this.actMsg.link), this.btn_rec);

    this.hear(gd.activity, { dial: this.updateInfo });
  }

  protected get record() {
    return gd.activity.fuliWheelInfo[this.actMsg.id];
  }

  protected override showPage(): void {
    this.allTurnCnt = Number(this.actMsg.param3) || 0;
    this.hint.html = this.actMsg.description;
  }

  protected override updateInfo(): void {
    this.resetReward();
    this.updataLabel();
    this.loadListArr();
  }

  private resetReward(): void {
    const { record } = this;
    if (!record || rowsOf(cm.fuliwheel[this.actMsg.id]).length === 0 || this.allTurnCnt < record.turn) return;
    const isDrawn = (index = 0) => record.alreadyExtractIndex.includes(index);
    if (prizesOf(this.actMsg.id, record.turn).every(row => isDrawn(row.index))) ActivityModel.ins().send299(this.actMsg.id);
  }

  /** How often the prizes can still be renewed. */
  protected resetWords(): string {
    return `可重置次数：${lit(this.allTurnCnt - ((this.record?.turn ?? 0) - 1))}次`;
  }

  protected updataLabel(): void {
    const { record } = this;
    const canDraw = (record?.canDrawCount ?? 0) > 0;
    this.lab_reset.html = this.allTurnCnt ? this.resetWords() : '';
    this.hint_img.visible = this.btn_smoke.visible = canDraw;
    this.btn_rec.visible = !canDraw;
    if (!record) return;
    this.smoke_txt.html = `可抽奖次数：${lit(record.canDrawCount)}次`;
    const missing = record.extraRechargeCount / 100;
    this.rechagre_txt.html = missing ? `再获得${lit(missing)}积分即可获得一次抽奖次数` : '抽奖次数已全部获取';
  }

  private loadListArr(): void {
    const drawn = this.record?.alreadyExtractIndex ?? [];
    for (const row of prizesOf(this.actMsg.id, this.record?.turn))
      fillCell(this, (row.number ?? 0) - 1, { ...prizeCell(row), isGone: drawn.includes(row.index ?? 0) });
  }
}

const brightParts = { ...parts, grp_eff: { at: [302, 196], touch: false } } as const;

/** The same with a light in the middle. */
class BrightDial extends ActivityLuckDial3 {
  protected override resetWords(): string {
    return '全部获取后重置奖励';
  }
}

/** The same dial in gold: it begins anew once all was won. */
export class ActivityLuckDial4 extends withSkin(BrightDial, skin('ActivityLuckDialSkin4', { ...PAGE, parts: brightParts })) {
  protected override readonly timeLook = timeLook();

  protected override myCreated(): void {
    super.myCreated();
    loop(this.grp_eff, 'luckGoldAni', [50, -200]);
  }
}

/** The same with another light. */
export class ActivityLuckDial5 extends withSkin(BrightDial, skin('ActivityLuckDialSkin5', { ...PAGE, parts: brightParts })) {
  protected override myCreated(): void {
    super.myCreated();
    loop(this.grp_eff, 'xyxb_eff', [-5, -200]).scale = 1.5;
  }
}
