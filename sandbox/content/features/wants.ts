import type { Content } from '../Content';

/** The store of scarce materials. */
const MATERIALS = 32;
const INGOT = 20;
const FIRST = 420;

/** What pages ask for and nothing else gives, by its price. */
const WANTS: Record<number, string> = {
  20: '图鉴残页 修为 悟道石 福利券 军需令 秘宝符 盟约令',
  80: '青龙魂元 朱雀魂元 玄武魂元 白虎魂元 觉醒之心',
  600: '灯灵兔 雪团狐 踏云鹿 衔火雀 听潮龟 踏雪灵契 惊雷金睛灵契 覆海灵契 燃犀灵契 听风灵契 血翼灵契 鬼面灵契 焚狱灵契',
};

export function write(c: Content): void {
  const goods = Object.entries(WANTS).flatMap(([price, names]) => names.split(' ').map(name => ({ price: Number(price), name })));
  for (const [at, { price, name }] of goods.entries()) {
    const id = FIRST + at;
    c.row('store', id, { id, index: id, sellId: MATERIALS, itemId: c.id('item', name), price, moneyType: INGOT });
  }
}
