import { Component } from '../../engine/Component';
import { type Part, skin, withSkin } from '../../engine/skin';
import { slots, stepLine } from '../../ui/growthSlots';

/** The picture area, which the panels of an appearance cover. */
export const STAGE = { w: 350, h: 430 };
/** The ground of a panel, its title and the button that closes it. */
export const panelParts = {
  img_ground: { source: 'ui:tip.1', ...STAGE },
  txt_title: { at: [20, 20], style: 'heading' },
  btn_shut: { at: [STAGE.w - 46, 10], look: 'close' },
} as const satisfies Record<string, Part>;

const GrowPanelSkin = skin('CosplayGrowSkin', {
  ...STAGE,
  parts: {
    ...panelParts,
    txt_layers: { at: [20, 70], style: 'strong', color: '#F4C566' },
    txt_gains: { ...slots.gains, at: [20, 104], w: 310, h: 256 },
    txt_cost: { at: [20, 384], style: 'normal' },
    btn_put_take0: { at: [214, 372], look: 'main', w: 120 },
  },
});

/** How a stock of layers is spent on an appearance: what it gives now, and with one more. */
export interface GrowView {
  title: string;
  action: string;
  level: number;
  now: string;
  /** Says that it gives nothing yet. */
  none?: string;
  /** None: nothing more can be spent. */
  next: string;
  cost: string;
}

/** Lies over the picture of an appearance that grows by layers. */
export class GrowPanel extends withSkin(Component, GrowPanelSkin) {
  show({ title, action, level, now, none, next, cost }: GrowView): void {
    this.txt_title.text = title;
    this.txt_layers.text = stepLine(`${level}层`, next ? `${level + 1}层` : undefined);
    this.txt_gains.tellStep(now, next || undefined, { ...(none && { none }) });
    this.txt_cost.html = next ? cost : '';
    this.btn_put_take0.label = action;
    this.btn_put_take0.visible = !!next;
  }
}
