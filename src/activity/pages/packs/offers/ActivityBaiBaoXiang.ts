import type { Cell, Table } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { UISceneEffectAnimation } from '../../../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { showYuan } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { DateUtil } from '../../../../util/DateUtil';
import { uilayout } from '../../../../util/uilayout';
import { ActivityPage } from '../../ActivityPage';
import { Countdown } from '../../Countdown';
import { headParts, PAGE } from '../../head';
import { payFor } from '../../purchase';
import { loopClip } from '../loopClip';

/** A step of a treasure box: what activates it, what that brings, and what each day brings while it runs. */
interface TreasureboxRow {
  rechargeId: number;
  showReward: Cell;
  dayReward: Cell;
}

declare module '../../../../config/cm' {
  interface Cm {
    treasurebox: Table<Table<TreasureboxRow>>;
  }
}
const FOR_EVER = -1;
const Mark = { shows: 1, seen: 2 };

const half = { w: 298, h: 140 } as const;
const boxParts = {
  ...headParts,
  img_stage: { source: 'ui:stage', at: [0, 100], w: 604, h: 236, touch: false },
  err_grp: { at: [302, 210], touch: false },
  ani_grp: { at: [302, 216], touch: false },
  txt_tier: { at: [252, 290], w: 100, h: 36, style: 'heading', size: 25, stroke: 1.5, align: 'center', valign: 'middle' },
  img_left: { source: 'ui:inset', at: [0, 344], ...half },
  img_right: { source: 'ui:inset', at: [306, 344], ...half },
  scro_left: { at: [12, 354], w: 274, h: 60, sideways: true },
  list_left: { in: 'scro_left', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
  list_right: { at: [318, 354], w: 274, h: 60, cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
  txt_activate: { at: [12, 432], w: 120, h: 30, text: '激活奖励', style: 'dim', valign: 'middle' },
  txt_daily: { at: [318, 432], w: 120, h: 30, text: '每日奖励', style: 'dim', valign: 'middle' },
  btn_get1: { at: [140, 426], w: 146, h: 44, look: 'main' },
  btn_getReward: { at: [446, 426], w: 146, h: 44, text: '领 取', look: 'main' },
} as const;

/** A box that is activated with money and then brings something every day, until its time is over and the next step follows. */
export class ActivityBaiBaoXiang extends withSkin(ActivityPage, skin('ActivityBaiBaoXiangSkin', { ...PAGE, parts: boxParts })) {
  protected readonly boxName: string = '百宝箱';

  private get info() {
    return gd.activity.baibaoxiangInfo?.[this.actMsg.id];
  }
  private get runs(): boolean {
    const { timeOut = 0 } = this.info ?? {};
    return timeOut === FOR_EVER || DateUtil.leftServerTime(timeOut) > 0;
  }
  /** The step that runs, or the next one that can be activated. */
  private get tier(): number {
    const rank = this.info?.rank ?? 0;
    return !this.runs && cm.treasurebox[this.actMsg.id]?.[rank + 1] ? rank + 1 : rank;
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => !this.info?.isReward && ActivityModel.ins().send282(this.actMsg.id), this.btn_getReward);
    this.addAutoEventListener(() => payFor(cm.treasurebox[this.actMsg.id]?.[this.tier]?.rechargeId ?? 0), this.btn_get1);
    this.showBox();

    this.hear(gd.activity, { packBox: this.rebuild, hints: this.showHints });
  }

  protected showBox(): void {
    loopClip('BaiBaoXaingMoveClip', this.err_grp);
  }

  protected override updateInfo(): void {
    const { runs, tier } = this;
    const row = cm.treasurebox[this.actMsg.id]?.[tier];
    const rmb = cm.recharge[row?.rechargeId ?? 0]?.rmb;
    this.txt_tier.text = `${tier}阶`;
    this.list_left.data = BoxUtil.getItemOrBox(row?.showReward);
    this.list_right.data = BoxUtil.getItemOrBox(row?.dayReward);
    showYuan(this.btn_get1, rmb, '激活');
    this.btn_get1.visible = rmb !== undefined;
    this.btn_get1.enabled = !runs;
    this.btn_getReward.enabled = runs && !this.info?.isReward;
    this.showHints();
  }

  private showHints(): void {
    this.updateHint(this.btn_getReward, gd.angler.baiBaoxiang[this.actMsg.id]);
    this.updateHint(this.btn_get1, gd.angler.baiBaoxiangHint[this.actMsg.id] === Mark.shows);
  }

  /** How long the box still runs. */
  protected override showTime(): void {
    const endtime = this.info?.timeOut ?? 0;
    this.txt_time.text = '';
    if (endtime === FOR_EVER || DateUtil.leftServerTime(endtime) <= 0) return;
    const ended = () => this.rebuild();
    new Countdown(this, this.txt_time, this.actMsg, { caption: `${this.boxName}倒计时:`, ended }).countTo(endtime);
  }

  private rebuild(): void {
    this.updateInfo();
    this.showTime();
  }

  /** Who has seen that the box ran out isn't told again. */
  override dispose(): void {
    const marks = gd.angler.baiBaoxiangHint;
    if (this.actMsg && marks[this.actMsg.id] === Mark.shows) marks[this.actMsg.id] = Mark.seen;
    super.dispose();
  }
}

const ActivityBaiBaoXiangSkin2 = skin('ActivityBaiBaoXiangSkin2', {
  ...PAGE,
  parts: {
    ...boxParts,
    img_stage: { ...boxParts.img_stage, h: 152 },
    ani_grp: { at: [302, 190], touch: false },
    txt_tier: { ...boxParts.txt_tier, at: [252, 214] },
    img_left: { ...boxParts.img_left, at: [0, 260], h: 224 },
    img_right: { ...boxParts.img_right, at: [306, 260], h: 224 },
    scro_left: { ...boxParts.scro_left, at: [12, 310] },
    list_right: { ...boxParts.list_right, at: [354, 276], h: 130, layout: uilayout.OneThreeLayout() },
    txt_tip: { at: [16, 108], w: 572, h: 24, stroke: 1.2, align: 'center', valign: 'middle' },
  },
});
const ORDER = 135_099;

/** The same box for the alliance: an order that shines. */
export class ActivityBaiBaoXiangZM extends withSkin(ActivityBaiBaoXiang, ActivityBaiBaoXiangSkin2) {
  protected override readonly boxName = '秘令';
  private readonly effect = new UISceneEffectAnimation();

  protected override showBox(): void {
    this.effect.init(this.ani_grp, ORDER);
  }

  protected override showPage(): void {
    this.txt_tip.html = this.actMsg.param3;
  }
}
