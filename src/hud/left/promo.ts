import { horizontal } from '../../engine/layouts';
import type { Part } from '../../engine/skin';

/** Offers stand side by side above the pages: an icon with a line below it. */
export const promoRow = { grp_promo: { at: [4, 70], h: 72, layout: horizontal({ gap: 6, cross: 'start' }) } } as const satisfies Record<
  string,
  Part
>;

export const promo = { w: 58, h: 70, visible: false, in: 'grp_promo' } as const;
export const promoIcon = { kind: 'image', w: 46, h: 46, at: [6, 0] } as const;
export const promoLine = { kind: 'label', size: 12, stroke: 1.5, align: 'center', color: '#62E06A', at: [-6, 50], w: 70 } as const;
export const promoBar = { kind: 'progress', at: [2, 48], w: 54, h: 8, touch: false } as const;
export const promoHint = { kind: 'image', source: 'h_hint', w: 12, h: 12, at: [42, 2], visible: false, touch: false } as const;
