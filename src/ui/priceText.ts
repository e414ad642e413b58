import { Html } from '../util/Html';

/** Prices in these currencies are written in full. */
const IN_FULL = [2, 6, 13];

/** A price as it can be read: to the piece where each one counts. Discounts leave remainders. */
export function priceText(price: number, money: number): string {
  const exact = Math.round(price * 100) / 100;
  return IN_FULL.includes(money) ? String(exact) : Html.costToWan(exact);
}
