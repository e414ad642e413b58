import { Item } from '../../../config/item';
import { cm, gd } from '../../../core/live';
import type { Image } from '../../../engine/Image';
import type { Label } from '../../../engine/Label';
import type { Part } from '../../../engine/skin';
import { iconOf } from '../../../ui/item/itemTip';
import { Html } from '../../../util/Html';
import type { HuntCost } from '../../huntCosts';
import { lit } from '../draws/prizes';

/** Numbered colours: enough, short, and what is needed. */
const ENOUGH = 149;
const SHORT = 148;
const NEED = 46;
/** Money may pay, but its red dot would never go. */
const MONEY = 6;

export interface Price {
  itemId: number;
  owned: number;
  needed: number;
}

/** What the player would pay for 1, 10 or 100 draws (0, 1 or 2): the first item that is enough, else the last. */
export function priceOf(costs: readonly HuntCost[], size: number): Price | undefined {
  const prices = costs.map(({ itemId, counts }) => ({ itemId, owned: gd.bag.getCount(itemId, true), needed: counts[size] ?? 0 }));
  return prices.find(({ owned, needed }) => owned >= needed) ?? prices.at(-1);
}

/** A button that draws, with its price above it. */
export const drawParts = (x: number, y: number, look: 'main' | 'next', text: string) =>
  ({
    icon: { kind: 'image', at: [x + 14, y], w: 26, h: 26, touch: false },
    price: { kind: 'label', at: [x + 44, y], w: 86, h: 26, valign: 'middle', stroke: 1.2 },
    button: { kind: 'button', at: [x, y + 30], w: 130, h: 44, look, text },
    hint: { kind: 'image', source: 'h_hint', at: [x + 119, y + 26], w: 12, h: 12, touch: false, visible: false },
  }) as const satisfies Record<string, Part>;

export function showPrice(price: Price | undefined, icon: Image, label: Label, hint?: Image): void {
  icon.visible = label.visible = price !== undefined;
  if (!price) return;
  const { itemId, owned, needed } = price;
  const isEnough = owned >= needed;
  const row = cm.item[itemId];
  icon.source = row ? iconOf(row) : null;
  label.html = lit(Html.numToWan(owned), isEnough ? ENOUGH : SHORT) + lit(`/${Html.costToWan(needed)}`, NEED);
  if (hint) hint.visible = isEnough && row?.[Item.id] !== MONEY;
}
