import type { ActivityRow } from '../../../config/rows';
import { cm } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { activityIdOf } from '../../../ui/activityOf';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { PopUpBase } from '../../../ui/PopUpBase';
import { showYuan } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { CellEffect } from '../packs/CellEffect';

export const OFFER = { frame: 'window', w: 560, h: 424 } as const;
export const offerWindowParts = {
  txt_title: {},
  img_stage: { source: 'ui:stage:present', at: [16, 60], w: 528, h: 176, touch: false },
  grp_ani: { at: [280, 148], touch: false },
  txt_desc: { at: [32, 76], w: 200, h: 120, size: 15, stroke: 1.4, wrap: true },
  txt_time: { at: [32, 206], w: 496, h: 24, align: 'center', valign: 'middle', stroke: 1.4 },
  img_items: { source: 'ui:inset', at: [16, 244], w: 528, h: 164 },
  scro_items: { at: [30, 254], w: 500, h: 62, sideways: true },
  list_items: { in: 'scro_items', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
  txt_limit: { at: [32, 356], w: 220, h: 44, size: 16, valign: 'middle' },
  btn_buy: { at: [382, 356], w: 146, h: 44, look: 'main' },
} as const satisfies Record<string, Part>;

/** A window about one thing that an activity sells: its picture, below it the items, the limit and the price. */
export class OfferWindow extends withSkin(PopUpBase, skin('OfferWindowSkin', { ...OFFER, parts: offerWindowParts })) {
  protected activity: ActivityRow | undefined;
  protected readonly effect = new CellEffect();

  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(() => this.buy(), this.btn_buy);
  }

  /** Whose offers the window shows. */
  protected get activityId(): number {
    return activityIdOf(this);
  }

  override refr(): void {
    this.activity = cm.activitys[this.activityId];
    if (!this.activity) return;
    this.txt_title.text = this.activity.name;
    this.updateInfo();
  }

  protected updateInfo(): void {}
  protected buy(): void {}

  protected showReward(reward: unknown): void {
    this.list_items.data = BoxUtil.getItemOrBox(reward as string);
    this.showEffect(...this.shownEffect);
  }

  protected showYuan(rmb = 0): void {
    showYuan(this.btn_buy, rmb);
  }

  private shownEffect: [id: number, scale: number] = [0, 100];
  /** An effect, or the best of the rewards that are shown. */
  protected showEffect(id = 0, scale = 100): void {
    this.shownEffect = [id, scale];
    this.effect.playOn(this.img_stage, this.grp_ani, id, scale, this.list_items.data.getItemAt(0));
  }
}
