import { Component } from '../../engine/Component';
import { type Part, skin, withSkin } from '../../engine/skin';
import { Html } from '../../util/Html';

/** The picture area, which the panels of an appearance cover. */
export const STAGE = { w: 350, h: 430 };
const gains = { w: 310, pitch: 22, size: 15, wrap: true } as const;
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
    lab_now: { at: [20, 70], style: 'strong', color: '#F4C566' },
    txt_now: { at: [20, 98], ...gains },
    lab_none: { at: [20, 98], style: 'dim' },
    lab_next: { at: [20, 212], style: 'strong', color: '#F4C566' },
    txt_next: { at: [20, 240], ...gains },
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
    this.lab_now.text = `${level}层`;
    this.txt_now.runs = Html.toEle(now);
    this.lab_none.text = now ? '' : none;
    this.lab_next.text = next ? `${level + 1}层` : '';
    this.txt_next.runs = Html.toEle(next);
    this.txt_cost.runs = Html.toEle(next ? cost : '');
    this.btn_put_take0.label = action;
    this.btn_put_take0.visible = !!next;
  }
}
