import type { Cell } from '../../config/cm';
import type { ReinRow } from '../../config/rows';
import { cm, gd, ncm } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { Touch } from '../../engine/events';
import { type Part, skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { costLine, numbered, PAGE, slots } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { tellOnTap } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { ChatAnnounce } from '../../util/chat/ChatAnnounce';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { POINTS, PointRing } from './PointRing';

declare module '../../config/rows' {
  interface ReinRow {
    /** A second way to pay for the step. */
    cost1?: Cell;
    /** Stands in place of the buttons while the step is closed. */
    txt?: string;
    /** The buff that the row brings, the row whose buff comes later, and what the buff does. */
    icon?: Cell;
    fakeicon?: number;
    txt1?: string;
    /** Links that are shown while the row is the present one. */
    linkshow?: string;
  }
}

const STAGE = { w: 412, h: 400 };
const SIDE = 432;
const FEET = { x: 207, y: 290 };
const gains = { w: 162 } as const;
/** A way to pay: its cost above the button, or why the step is closed. */
const way = { w: 290, h: 72 } as const;
const inWay = (look: string, text: string) =>
  ({
    cost: { kind: 'cost', horizontalCenter: 0, top: 0, h: 32 },
    button: { kind: 'button', horizontalCenter: 0, top: 32, look, text, w: 128, h: 40 },
    tip: { kind: 'label', top: 36, w: way.w, h: 30, align: 'center', valign: 'middle', size: 15 },
  }) as const satisfies Record<string, Part>;
const [main, other] = [inWay('main', '转生'), inWay('next', '转生')];

const ReinTaskSkin = skin('ReinTaskSkin', {
  ...PAGE,
  parts: {
    img_stage: { ...slots.stage, ...STAGE },
    group_figure: { ...STAGE, touch: false },
    group_points: { at: [2, 46], w: 410, h: 310, touch: false },
    ...numbered('dian', [0, 1, 2, 3, 4, 5, 6, 7, 8, 9], point => ({
      kind: 'image',
      in: 'group_points',
      at: POINTS[point],
      source: 'ui:lamp.off',
      w: 28,
      h: 28,
    })),
    txt_level: { at: [157, 322], w: 100, align: 'center', size: 30, font: 'title', color: '#FFF0C4', stroke: 2 },
    txt_world: { at: [12, 8], w: 280, size: 13, pitch: 18, color: '#F4EAD3', stroke: 1 },
    img_buffBg: { at: [360, 8], source: 'ui:disc', w: 44, h: 44, touch: false },
    img_buff: { at: [364, 12], w: 36, h: 36 },
    txt_buff: { at: [332, 54], w: 76, align: 'right', size: 13, stroke: 1 },
    cur_rein: { kind: 'label', at: [8, 370], w: 396, align: 'center', size: 15, stroke: 1 },
    img_side: { ...slots.side, at: [SIDE - 12, 0], w: 184 },
    txt_now: { ...slots.gainsHeading, at: [SIDE, 14] },
    txt_gains: { ...slots.gains, at: [SIDE, 48], ...gains, h: 340 },
    img_rule: { ...slots.rule, at: [0, 406] },
    group_way1: { at: [0, 412], ...way },
    group_way0: { at: [PAGE.w - way.w, 412], ...way },
    cost0: { in: 'group_way0', ...main.cost },
    btn0: { in: 'group_way0', ...main.button },
    tip0: { in: 'group_way0', ...main.tip },
    cost1: { in: 'group_way1', ...other.cost },
    btn1: { in: 'group_way1', ...other.button },
    tip1: { in: 'group_way1', ...other.tip },
  },
});
const SKILL_ICONS = 9;
const RESULT = { x: 205, y: 210 };
/** How far below the world's highest rebirth the world doesn't hold anybody back, and from where on it is worth a word. */
const BEHIND = 10;
const WORTH_TELLING = 5;

/** Raises the rebirth point by point: ten points, then the breakthrough to the next one. */
export class ReinTask extends withSkin(UIBase, ReinTaskSkin) {
  private ring!: PointRing;

  protected override myCreated(): void {
    this.ring = new PointRing(this.group_points);
    new StandingFigure(this.group_figure, FEET.x, FEET.y, 0.9).showWorn();
    this.addAutoEventListener(() => this.ring.isPlaying || RoleModel.ins().send9(0), this.btn0);
    this.addAutoEventListener(() => RoleModel.ins().send9(1), this.btn1);
    this.tip0.touchEnabled = this.tip1.touchEnabled = true;
    this.addAutoEventListener(() => this.tellCondition(), this.tip0, this.tip1);
    this.addAutoEventListener((touch: Touch) => tellOnTap(touch, this.row?.txt1), this.img_buff);
    this.listen(this.cur_rein, 'link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));

    this.hear(gd.player, {
      rebirthResult: (data: unknown) => CommonUtils.showonceEffect(data === 1 ? 'clSuc_eff' : 'clFail_eff', this, RESULT.x, RESULT.y),
      worldRebirth: () => {
        this.showWorldRein();
        this.showPage();
      },
      rebirth: this.showPage,
    });
    this.hear(gd.angler, { hints: this.showHint });
    this.hear(gd.task, { changed: this.showPage, list: this.showPage });
  }
  override refr(): void {
    this.showWorldRein();
    this.showPage();
  }

  private get row(): ReinRow | undefined {
    return cm.rein[gd.player.reinId];
  }
  private get next(): ReinRow | undefined {
    return cm.rein[gd.player.reinId + 1];
  }

  private showPage(): void {
    const { row } = this;
    this.updateRein();
    // The last drawing had all points lit: this one comes after the breakthrough.
    if (this.ring.isFull) this.ring.gather(() => this.showDian());
    else this.showDian();
    this.showUpgrade();
    this.showHint();
    this.cur_rein.visible = !!row?.linkshow;
    this.cur_rein.html = row?.linkshow;
  }

  private updateRein(): void {
    const { row, next } = this;
    const isOpen = !!next && this.allows(next);
    const isFirst = gd.player.reinId === 1;
    this.txt_level.text = `${row?.reinLevel ?? 0}转`;
    const now = isFirst ? '' : CommonUtils.getUIShowAttr(row?.attribute);
    this.txt_gains.tellStep(now, next && CommonUtils.getUIShowAttr(next.attribute, false), { none: '还没有转生', highest: '已到最高转' });
    this.btn0.visible = this.btn1.visible = isOpen;
    for (const tip of [this.tip0, this.tip1]) {
      tip.visible = !!next && !isOpen;
      tip.html = Html.str(next?.txt || '', ink.good, true);
    }
    this.showBuff(row);
  }
  /** Where the world's highest rebirth counts, its condition is enough. */
  private allows({ condition, condition2 }: ReinRow): boolean {
    return (gd.player.isJudgeWorldRein() && Logic.checkCondition(condition2)) || Logic.checkCondition(condition);
  }

  /** The buff of the present row, or grey the one that a later row brings. */
  private showBuff(row: ReinRow | undefined): void {
    const later = row?.icon ? undefined : cm.rein[row?.fakeicon ?? 0];
    const icon = row?.icon || later?.icon;
    this.img_buffBg.visible = this.img_buff.visible = !!icon;
    this.img_buff.source = icon ? ResUrl.url(String(icon), SKILL_ICONS) : null;
    this.img_buff.filter = later ? 'grey' : null;
    this.txt_buff.text = later ? `${later.reinLevel}转激活` : '';
  }

  private showDian(): void {
    const lit = Math.min(this.row?.pointLevel ?? 0, POINTS.length);
    this.ring.show(lit);
    this.btn0.label = this.ring.isFull ? '突破' : '转生';
  }

  private showUpgrade(): void {
    const { next } = this;
    this.group_way1.visible = !!next?.cost1;
    this.cost0.data = costLine(next?.cost);
    this.cost1.data = costLine(next?.cost1);
    this.cost0.visible = !next?.cost1 || this.btn0.visible;
    this.cost1.visible = this.btn0.visible;
  }

  private showHint(): void {
    const { next } = this;
    const canRise = !!next && this.btn0.visible;
    this.updateHint(this.btn0, canRise && (!next.cost || covered(next.cost, true)));
    this.updateHint(this.btn1, canRise && covered(next.cost1, true));
  }

  /** Says what the next step asks for. */
  private tellCondition(): void {
    const missing = Logic.getConditionListShow(this.next?.condition);
    if (missing) ncm.err(missing);
  }

  private showWorldRein(): void {
    const highest = cm.rein[gd.player.worldReinLevel]?.reinLevel ?? 0;
    const free = highest - BEHIND;
    const isWorth = gd.player.isJudgeWorldRein() && free >= WORTH_TELLING;
    this.txt_world.text = isWorth ? `本服玩家最高转生：${highest}转\n${free}转及以下无大陆限制!` : '';
  }
}
