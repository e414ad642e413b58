import type { Cell } from '../../config/cm';
import type { RinglvRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import type { Group } from '../../engine/Group';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { covered } from '../../ui/hints/steps';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';

declare module '../../config/rows' {
  interface RinglvRow {
    /** What the page calls the level. */
    rank: number;
    attribute?: Cell;
    /** The effect that the ring shows. */
    model?: number;
    /** The ring, for the request. */
    type: number;
  }
}

const SIDE = 376;
const lines = { w: 204, pitch: 23, size: 15, wrap: true } as const;

const ZhuLingPanelSkin = skin('ZhuLingPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: 350, h: 400, touch: false },
    img_ring: { at: [115, 130], source: 'ui:icon:diamond-ring:FFE066', w: 120, h: 120, touch: false },
    grp_eff: { touch: false },
    txt_title: { at: [0, 24], w: 350, align: 'center', size: 21, font: 'title', stroke: 1.5, text: '灵戒' },
    txt_rank: { at: [0, 56], w: 350, align: 'center', style: 'strong', stroke: 1 },
    img_side: { at: [SIDE - 14, 0], source: 'ui:inset', w: 242, h: 400 },
    txt_now: { at: [SIDE, 16], style: 'heading', text: '当前' },
    txt_attr1: { at: [SIDE, 46], ...lines },
    txt_wjh: { at: [SIDE, 46], w: 204, style: 'dim' },
    lab_tips: { at: [SIDE, 170], style: 'heading', text: '下一阶' },
    txt_attr2: { at: [SIDE, 200], ...lines },
    txt_full: { at: [SIDE, 200], w: 204, style: 'strong', color: '#F4C566' },
    lab_condition: { at: [SIDE, 360], w: 204, style: 'normal', color: '#FF6A55' },
    img_rule: { at: [0, 412], source: 'ui:rule', w: 604, h: 2 },
    btn_up: { at: [484, 432], look: 'main', text: '注灵', w: 120 },
  },
});

const RING = 431;
const CALM = 46;
const GAIN = 50;

/** Infuses the one ring that takes it, rank by rank. */
export class ZhuLingPanel extends withSkin(UIBase, ZhuLingPanelSkin) {
  private shown: UISceneEffectAnimation | null = null;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(this.infuse, this.btn_up);
  }
  override refr(): void {
    super.refr();
    this.bindSubject(gd.zhuling, gd.bag);
    this.showRing();
  }
  override update(id: number): void {
    if (id === 952) this.showRing();
    else if (id === 14) this.showCost();
  }

  private rowAt(step: 0 | 1): RinglvRow | undefined {
    return cm.ringlv[RING]?.[(gd.zhuling.ringLevelInfo[RING] ?? 0) + step];
  }

  private showRing(): void {
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    const text = (row: RinglvRow | undefined, color: number) =>
      Html.toEle(CommonUtils.attrText(row?.attribute, { nameColor: getCol(CALM), valueColor: getCol(color) }));
    this.txt_rank.text = `${now?.rank ?? 0}阶`;
    this.txt_attr1.runs = text(now, CALM);
    this.txt_attr2.runs = text(next, GAIN);
    this.txt_wjh.text = now ? '' : '暂无属性';
    this.txt_full.text = next ? '' : '已满阶';
    this.lab_tips.text = next ? '下一阶' : '';
    this.showModel(now?.model);
    this.showCost();
  }

  private showModel(model: number | undefined): void {
    this.shown?.dispose();
    this.shown = null;
    this.img_ring.visible = !model;
    if (!model) return;
    this.shown = new UISceneEffectAnimation();
    this.shown.init(this.grp_eff as Group, model);
    this.shown.setPosition(375, 435);
  }

  /** The cost, the first need that isn't met, and a glow when nothing is missing. */
  private showCost(): void {
    const next = this.rowAt(1);
    const closed = splitText(next?.condition, '&').find(condition => !Logic.checkCondition(condition));
    this.btn_up.visible = !!next;
    this.lab_condition.text = closed ? Logic.getConditionListShow(closed) : '';
    this.addUseConsumption(next?.cost ? new UseConsumptionOb(String(next.cost), null, null, false, false, false) : null, 0, 438);
    this.updateUIEff(this.btn_up, next && !closed && covered(next.cost, true) ? UIEffect.BUTTON_EFF_RED : null);
  }

  private infuse(): void {
    const next = this.rowAt(1);
    if (!next) return;
    if (Logic.checkCondition(next.condition)) EquipModel.ins().send44(next.type);
    else ncm.err(Logic.getConditionListShow(next.condition));
  }

  override dispose(): void {
    this.shown?.dispose();
    super.dispose();
  }
}
