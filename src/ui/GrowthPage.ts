import type { Cell } from '../config/cm';
import { type Part, skin, withSkin } from '../engine/skin';
import { CommonUtils } from '../util/CommonUtils';
import { ShownEffect } from './figures/ShownEffect';
import { COST, costLine, PAGE, STAGE, SUBJECT, slots, titleLine } from './growthSlots';
import { UIEffect } from './marks';
import { UIBase } from './UIBase';

/** What pages have that raise a single thing: its picture on the left, its present and next level on the right, cost and button. */
export const growthParts = {
  img_stage: slots.stage,
  img_picture: SUBJECT,
  grp_eff: { ...STAGE, touch: false },
  txt_title: slots.title,
  img_side: slots.side,
  txt_now: slots.gainsHeading,
  txt_attr1: slots.gains,
  lab_condition: { at: [376, 372], w: 204, color: '#FF7A66' },
  img_rule: slots.rule,
  btn_up: slots.button,
} as const satisfies Record<string, Part>;

const GrowthPageSkin = skin('GrowthPageSkin', { ...PAGE, parts: growthParts });

/** What a page tells of the thing that it raises. */
export interface GrowthView {
  title: string;
  rank: string;
  /** Gains as rich texts; words stand for those of a thing that gives nothing yet, or has no next level. */
  now: string;
  next: string;
  /** What is said in place of the next level; nothing of a thing that isn't there yet. */
  highest?: string | undefined;
  /** Whether there is a next level, also one that gives nothing or is free. */
  hasNext: boolean;
  cost?: Cell;
  /** Why the next level is closed. */
  note?: string;
  /** The effect of the present level. */
  effect?: number;
  /** Cost and conditions of the next level are met. */
  canRise: boolean;
}

/** Raises a single thing level by level. */
export class GrowthPage extends withSkin(UIBase, GrowthPageSkin) {
  /** Stands on the stage while the operator has no effect for the level. */
  protected readonly picture: string = 'ui:subject:orb-wand:FFE066';
  protected shown!: ShownEffect;

  protected override myCreated(): void {
    this.img_picture.source = this.picture;
    this.shown = new ShownEffect(this.grp_eff, this.img_stage.width / 2, this.img_picture.y + this.img_picture.height / 2);
  }

  protected tell({ title, rank, now, next, highest, hasNext, cost, note = '', effect = 0, canRise }: GrowthView): void {
    this.txt_title.text = titleLine(title, rank);
    this.txt_attr1.tellStep(now, hasNext ? next : undefined, { highest });
    this.lab_condition.text = note;
    this.img_picture.visible = !this.shown.show(effect);
    this.btn_up.visible = hasNext;
    this.addUseConsumption(costLine(cost), COST.x, COST.y);
    this.updateUIEff(this.btn_up, hasNext && canRise ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** Plays effects of success over the picture. */
  protected celebrate(...effects: string[]): void {
    for (const name of effects) CommonUtils.showonceEffect(name, this, STAGE.w / 2, STAGE.h / 2);
  }
}
