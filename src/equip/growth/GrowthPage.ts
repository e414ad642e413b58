import type { Group } from '../../engine/Group';
import { type Part, skin, withSkin } from '../../engine/skin';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIEffect } from '../../ui/marks';
import { ShownEffect } from '../../ui/ShownEffect';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import type { LevelView } from '../levels/LevelPage';

/** The picture, and where the texts beside it begin. */
export const STAGE = { w: 350, h: 400 };
export const SIDE = 376;
const lines = { w: 204, pitch: 23, size: 15, wrap: true } as const;

/** What pages have that raise a single thing: its picture on the left, its present and next level on the right, cost and button. */
export const growthParts = {
  img_stage: { source: 'ui:stage', ...STAGE, touch: false },
  img_picture: { at: [115, 130], w: 120, h: 120, touch: false },
  grp_eff: { ...STAGE, touch: false },
  txt_title: { at: [0, 24], w: STAGE.w, align: 'center', size: 21, font: 'title', stroke: 1.5 },
  txt_rank: { at: [0, 56], w: STAGE.w, align: 'center', style: 'strong', stroke: 1 },
  img_side: { at: [SIDE - 14, 0], source: 'ui:inset', w: 242, h: STAGE.h },
  txt_now: { at: [SIDE, 16], style: 'heading', text: '当前' },
  txt_attr1: { at: [SIDE, 46], ...lines },
  txt_wjh: { at: [SIDE, 46], w: 204, style: 'dim', text: '暂无属性' },
  lab_tips: { at: [SIDE, 190], style: 'heading', text: '下一级' },
  txt_attr2: { at: [SIDE, 220], ...lines },
  txt_full: { at: [SIDE, 220], w: 204, style: 'strong', color: '#F4C566', text: '已满级' },
  lab_condition: { at: [SIDE, 372], w: 204, fit: true, color: '#FF6A55' },
  img_rule: { at: [0, 412], source: 'ui:rule', w: 604, h: 2 },
  btn_up: { at: [484, 432], look: 'main', text: '升 级', w: 120 },
} as const satisfies Record<string, Part>;

const GrowthPageSkin = skin('GrowthPageSkin', { w: 604, h: 484, parts: growthParts });

export interface GrowthView extends LevelView {
  title: string;
  rank: string;
  /** The effect of the present level. */
  effect?: number;
  /** Cost and conditions of the next level are met. */
  canRise: boolean;
}

/** Raises a single thing level by level. */
export class GrowthPage extends withSkin(UIBase, GrowthPageSkin) {
  /** Stands on the stage while the operator has no effect for the level. */
  protected readonly picture: string = 'ui:icon:orb-wand:FFE066';
  private shown!: ShownEffect;

  protected override myCreated(): void {
    super.myCreated();
    this.img_picture.source = this.picture;
    this.shown = new ShownEffect(this, this.grp_eff as Group, STAGE.w / 2, STAGE.h / 2);
  }

  protected tell({ title, rank, now, next, cost, note = '', effect = 0, canRise }: GrowthView): void {
    this.txt_title.text = title;
    this.txt_rank.text = rank;
    this.txt_attr1.runs = Html.toEle(now);
    this.txt_attr2.runs = Html.toEle(next);
    this.txt_wjh.visible = !now;
    this.txt_full.visible = !next;
    this.lab_tips.visible = !!next;
    this.lab_condition.text = note;
    this.img_picture.visible = !this.shown.show(effect);
    this.btn_up.visible = !!next;
    this.addUseConsumption(cost ? new UseConsumptionOb(String(cost), null, null, false, true, false) : null, 0, 438);
    this.updateUIEff(this.btn_up, next && canRise ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** Plays effects of success over the picture. */
  protected celebrate(...effects: string[]): void {
    for (const name of effects) CommonUtils.showonceEffect(name, this, STAGE.w / 2, STAGE.h / 2);
  }
}
