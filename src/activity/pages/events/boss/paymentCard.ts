import { Reward } from '../../../../core/Reward';
import type { Button } from '../../../../engine/Button';
import type { Image } from '../../../../engine/Image';
import type { Part } from '../../../../engine/skin';
import { showClosed, showPrice } from '../../../../ui/yuanButton';
import { headParts, LIST } from '../../head';

/** Upright cards for what today's payments open: a picture, what it needs, what it brings, and a button. */
export const CARD = { w: 196, h: 384 } as const;
export const PICTURE = { at: [6, 6], w: 184, h: 214 } as const;
export const paymentCardParts = {
  txt_need: { at: [6, 226], w: 184, h: 26, align: 'center', valign: 'middle' },
  scro_item: { at: [14, 258], w: 168, h: 50, sideways: true },
  btn_go: { at: [23, 326], w: 150, h: 42, look: 'main' },
  img_hint: { source: 'h_hint', at: [163, 322], w: 12, h: 12, touch: false },
} as const satisfies Record<string, Part>;

/** The page of such cards tells what was paid today. */
export const paymentPageParts = {
  ...headParts,
  txt_desc: { ...headParts.txt_desc, w: 270 },
  txt_paid: { at: [296, 50], w: 164, h: 30, align: 'right', valign: 'middle', stroke: 1.4 },
  scro_list: { ...LIST, sideways: true },
} as const satisfies Record<string, Part>;

/** 0: it must be paid for, 1: it is open, 2: it was used. */
export type CardState = 0 | 1 | 2;

export function showWay(card: { btn_go: Button; img_hint: Image }, state: CardState, open: string, used: string): void {
  if (state === Reward.taken) showClosed(card.btn_go, used);
  else showPrice(card.btn_go, state ? open : '前往充值');
  card.btn_go.setLook(state ? 'main' : 'next');
  card.img_hint.visible = state === Reward.ready;
}
