import { Item } from '../../config/item';
import { cm, gd, ncm } from '../../core/live';
import type { Input } from '../../engine/Input';
import type { Label } from '../../engine/Label';
import type { CellRecord } from '../../ui/item/CellRecord';
import { priceText } from '../../ui/priceText';
import type { Ticker } from '../../ui/Ticker';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import type { StallGoods } from './PaimaiData';

export const CHARMS = 2;

type Goods = StallGoods['itemBean'] | CellRecord;

/** What a cell shows of goods. */
export const goodsRecord = (goods: Goods, more: CellRecord = {}): CellRecord =>
  goods ? ({ ...goods, config: cm.item[goods.itemId ?? 0], ...more } as CellRecord) : { isNull: true, showgird: true };

/** The name of goods between those of their enchantment and of what is fused into them, in the colour of their quality. */
export function showName(label: Label | Ticker, goods: Goods): void {
  const row = cm.item[goods?.itemId ?? 0];
  const { extraType, extraValue } = (goods ?? {}) as CellRecord;
  const enchantment = cm.mohun[gd.bag.getMohunId(extraType, extraValue)]?.name ?? '';
  const star = cm.star[gd.bag.getStarArmId(extraType, extraValue)]?.name ?? '';
  label.text = enchantment + (row?.[Item.name] ?? '') + star;
  label.color = Html.getItemColor(row?.[Item.quality] ?? 0);
}

/** A price, in red when the player can't pay it. */
export function showPrice(label: Label, price: number, money: number): void {
  label.text = priceText(price, money);
  label.color = gd.bag.getCount(money) >= price ? ink.good : ink.bad;
}

export const taxText = (money: number): string => `10%交易税 , 最少扣1${money === 20 ? '元宝' : '灵符'}`;
export const TAX_COLOR = '#28EF01';

const NO_NUMBER = '请输入数字！';
const MOST = 100_000_000;

/** Prices are a digit and nines after it. */
const withNines = (price: string): string => price.charAt(0) + '9'.repeat(price.length - 1);

/** Puts a typed price right and says what was wrong with it. */
export function settlePrice(field: Pick<Input, 'text'>, least = 0, tooLow = '', none = 0): void {
  const price = field.text.trim() === '' ? Number.NaN : Math.trunc(Number(field.text));
  const put = (text: string | number, why = '') => {
    field.text = String(text);
    if (why) ncm.err(why);
  };
  if (Number.isNaN(price)) return put(none, NO_NUMBER);
  if (price < least) return put(least, tooLow);
  if (price >= MOST) return put(MOST - 1);
  const nines = withNines(String(price));
  put(nines, nines === String(price) ? '' : '除首位外其他位数必须为9');
}

/** The same for a count of what the player has. */
export function settleCount(field: Pick<Input, 'text'>, most: number, none = 0): number {
  const count = field.text.trim() === '' ? Number.NaN : Math.trunc(Number(field.text));
  if (Number.isNaN(count)) ncm.err(NO_NUMBER);
  field.text = String(Number.isNaN(count) ? none : Math.min(count, most));
  return Number(field.text);
}
