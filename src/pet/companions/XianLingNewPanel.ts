import type { Cell, Table } from '../../config/cm';
import type { ReinxianlingRow } from '../../config/rows';
import { DirectionType } from '../../core/DirectionType';
import { firstChargeTier, immortalLooks } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { js_gameVars } from '../../core/settings';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { loop } from '../../hud/loop';
import { RoleModel } from '../../net/modules/RoleModel';
import { Action } from '../../scene/AnimationType';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { COST, costLine, numbered, PAGE, slots } from '../../ui/growthSlots';
import { tellOnTap } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainLines } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { PointingHand } from './PointingHand';
import { RANGER_LOOK, skillGains, wornForm } from './ranger';

declare module '../../config/rows' {
  interface ReinxianlingRow {
    /** What the level gives the character. */
    att?: Cell;
    /** 1: a hand points at the button while this is the present level, or at the way out once it is reached. */
    guide?: number;
    close?: number;
  }
}
declare module '../../config/cm' {
  interface Cm {
    /** The five skills of the ranger. */
    xlskills: Table<{ icon: Cell; reinLevel: number; desc: string }>;
  }
}

const SKILLS = [1, 2, 3, 4, 5] as const;
const SKILL = { x: 23, y: 340, step: 64, size: 48 };
const skillX = (skill: number): number => SKILL.x + (skill - 1) * SKILL.step;

const XianLingNewPanelSkin = skin('XianLingNewPanelSkin', {
  ...PAGE,
  parts: {
    img_stage: slots.stage,
    txt_title: { ...slots.title, w: 199, align: 'right', text: '游侠等级' },
    lab_num: { ...slots.title, at: [208, 20], w: 42, align: 'left', color: '#F4C566' },
    grp_model: { at: [50, 86], touch: false },
    ...numbered('skill', SKILLS, i => ({ kind: 'button', look: 'bare', at: [skillX(i), SKILL.y], w: SKILL.size, h: SKILL.size })),
    ...numbered('lock', SKILLS, i => ({
      kind: 'image',
      source: 'set_suo',
      at: [skillX(i) + 30, SKILL.y + 30],
      w: 22,
      h: 22,
      touch: false,
    })),
    btn_fashion: { at: [258, 10], text: '幻化', look: 'quiet', w: 84, h: 36 },
    btn_jump: { at: [8, 10], text: '首充', look: 'next', w: 84, h: 36, visible: false },
    img_side: slots.side,
    txt_now: slots.gainsHeading,
    txt_gains: slots.gains,
    img_rule: slots.rule,
    btn_up: slots.button,
    btn_up1: { ...slots.button, at: [178, 432], look: 'next' },
    cost1: { kind: 'cost', at: [COST.x, COST.y] },
    grp_upHint: { at: [432, 437], touch: false },
    grp_closeHint: { at: [556, -46], touch: false },
  },
});

/** The track of the ranger's levels, and how the zone tells both costs apart. */
const TRACK = 2;
const Pay = { cost: 0, cost1: 1 } as const;
const FORM = { x: 140, y: 252 };
const RANGER = { x: 125, y: 229 };
/** From this level on nothing reminds of the next one. */
const CALM = 50;
/** The second cost has its place left of the button that it belongs to. */
const ALONE = COST.x;
const SECOND = 322;

/** The ranger: its level, what it gives, and its five skills. */
export class XianLingNewPanel extends withSkin(UIBase, XianLingNewPanelSkin) {
  xianLingType = TRACK;
  private readonly figure = new UIMonsterAnimation();
  private readonly upHand = new PointingHand();
  private readonly closeHand = new PointingHand();
  private glow: ReturnType<typeof loop> | null = null;

  protected override myCreated(): void {
    this.grp_upHint.addChild(this.upHand);
    this.grp_closeHint.addChild(this.closeHand);
    this.addAutoEventListener(() => this.rise(Pay.cost), this.btn_up);
    this.addAutoEventListener(() => this.rise(Pay.cost1), this.btn_up1);
    this.addAutoEventListener(() => immortalLooks.toggle(), this.btn_fashion);
    this.addAutoEventListener(() => firstChargeTier.open(null, 0), this.btn_jump);
    for (const skill of SKILLS) this.addAutoEventListener(touch => this.tellSkill(skill, touch), this[`skill${skill}`]);

    this.hear(gd.player, {
      trainingLevels: () => {
        if (this.rowAt(0)?.close === 1) this.closeHand.points = true;
        this.fill();
      },
    });
    this.hear(gd.angler, { hints: this.showHints });
    this.hear(gd.fame, { titleWorn: this.showFigure, titleTakenOff: this.showFigure });
    this.hear(gd.recharge, { tiers: this.showOffer });
  }

  override refr(): void {
    for (const skill of SKILLS) {
      const icon = cm.xlskills[skill]?.icon;
      if (icon) this[`skill${skill}`].setIcon(ResUrl.url(String(icon), 9), SKILL.size);
    }
    this.fill();
    this.btn_fashion.visible = !js_gameVars.WXGS;
    if (!js_gameVars.WXGS) this.showOffer();
  }

  /** The row of the present level, or one of those after it. */
  private rowAt(step: number): ReinxianlingRow | undefined {
    return cm.reinxianling[TRACK]?.[gd.player.xl_upLevel + step];
  }

  private fill(): void {
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    this.lab_num.text = gd.player.xl_upLevel;
    for (const skill of SKILLS) this.showSkill(skill);
    this.showFigure();
    this.txt_gains.tellStep(gainsOf(now, ink.plain), next && gainsOf(next, ink.good));
    this.showCosts(next);
    this.showHints();
  }
  private showHints(): void {
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    const canRise = this.canPay(next, next?.cost);
    this.updateHint(this.btn_fashion, gd.angler.isblCosPlayUpHit);
    this.updateHint(this.btn_up, canRise);
    this.updateHint(this.btn_up1, this.canPay(next, next?.cost1));
    const points = !this.closeHand.points && now?.guide === 1 && canRise;
    if (points !== this.upHand.points) this.upHand.points = points;
  }
  private showSkill(skill: (typeof SKILLS)[number]): void {
    const isLocked = (cm.xlskills[skill]?.reinLevel ?? 0) > gd.player.xl_upLevel;
    this[`lock${skill}`].visible = isLocked;
    this[`skill${skill}`].filter = isLocked ? 'grey' : null;
  }
  private showFigure(): void {
    const form = wornForm();
    const model = form && (Number(cm.fashionlevel[form.id]?.[gd.fame.getFashionLevel(form.id)]?.model) || form.model);
    this.figure.init2(this.grp_model, model ?? Logic.getYXModel(), Action.SHOW, DirectionType.DOWN, undefined, RANGER_LOOK);
    Object.assign(this.figure, model ? FORM : RANGER);
  }

  private canPay(next: ReinxianlingRow | undefined, cost: Cell): boolean {
    return gd.player.xl_upLevel < CALM && Logic.checkCondition(next?.condition) && gd.angler.checkFinishByCost(cost);
  }
  /** Some levels can be paid in two ways. */
  private showCosts(next: ReinxianlingRow | undefined): void {
    const isOpen = !!next && Logic.checkCondition(next.condition);
    for (const button of [this.btn_up, this.btn_up1]) button.filter = isOpen ? null : 'grey';
    this.btn_up.enabled = !!next;
    this.btn_up.label = next ? '升 级' : '已满级';
    this.btn_up1.visible = !!next?.cost1;
    this.clearUseConsumption();
    this.addUseConsumption(costLine(next?.cost), next?.cost1 ? SECOND : ALONE, COST.y);
    this.cost1.data = costLine(next?.cost1);
  }
  private rise(pay: number): void {
    const next = this.rowAt(1);
    if (Logic.checkCondition(next?.condition)) RoleModel.ins().send67(TRACK, pay);
    else ncm.err(Logic.getConditionListShow(next?.condition));
  }

  private tellSkill(skill: number, touch: Touch): void {
    const { desc = '', reinLevel = 0 } = cm.xlskills[skill] ?? {};
    const isLocked = gd.player.xl_upLevel < reinLevel;
    const need = `游侠${reinLevel}级解锁`;
    if (isLocked) ncm.err(need);
    tellOnTap(touch, isLocked ? `${desc}\n${Html.str(need, ink.bad)}` : desc);
  }

  /** Leads to the first charge until it was made. */
  private showOffer(): void {
    const [first] = gd.recharge.getRechargeList();
    this.btn_jump.visible = !!first && !gd.recharge.firstRechargeIds.includes(first.id);
    if (this.btn_jump.visible) this.glow ??= loop(this.btn_jump, 'act_effect', [18, 28], [42, 18]);
  }
}

/** What a level gives the character, with the ranger's own skill, then what the ranger has itself. */
function gainsOf(row: ReinxianlingRow | undefined, color: number): string {
  if (!row) return '';
  const skill = skillGains();
  const own = gainLines(CommonUtils.getNewAttr([row.att, skill.attribute]), skill.percentage, ink.plain, color);
  return [own, CommonUtils.getXianLingAttr(row.youxiaatt, true, ink.plain, color)].filter(Boolean).join('\n\n');
}
