import { BigType, Item, type ItemRow } from '../../../src/config/item';
import type { Content } from '../Content';
import { First, LORDS } from '../lords';

/** The store of scarce materials. */
const MATERIALS = 32;
const INGOT = 20;
const FIRST = 420;

/** What pages ask for and hardly anything else gives, by its price. */
const WANTS: Record<number, string> = {
  20: '图鉴残页 修为 悟道石 福利券 军需令 秘宝符 盟约令 天赋经验 星灯券 淬灵石 印泥',
  80:
    '青龙魂元 朱雀魂元 玄武魂元 白虎魂元 觉醒之心 龙血丹 龙髓丹 龙骨丹 蒙尘古物 破军刻纹 守心刻纹 混沌原石 渡海符 ' +
    '赤炎石 碧波石 长青石 破军铭文 四方匣',
  600:
    '灯灵兔 雪团狐 踏云鹿 衔火雀 听潮龟 踏雪灵契 惊雷金睛灵契 覆海灵契 燃犀灵契 听风灵契 血翼灵契 鬼面灵契 焚狱灵契 ' +
    '青狐契 白鹤契 赤虎契 玄龟契 灵宠之卵 御兽令 唤龙令 小财神 朱雀羽衣匣 流萤之翼匣 青霜飞剑匣',
};

const SERIES: readonly unknown[] = [BigType.rune, BigType.trigram];
/** Use types of parts of ancient treasures, and of what raises array eyes. */
const PARTS: readonly unknown[] = [301, 412];
/** The slots that everybody fills by playing. */
const MAIN_SLOTS = 10;
/** The first lords leave only what a newcomer wears. Each of the others has series of its own, and leaves a piece of them so often. */
const EARLY = 2;
const PERCENT = 60;

export function complete(c: Content): void {
  const pieces = (Object.values(c.tables.item!) as ItemRow[]).filter(
    row =>
      SERIES.includes(row[Item.bigType]) ||
      PARTS.includes(row[Item.useType]) ||
      (row[Item.bigType] === BigType.equipment && (row[Item.slot] ?? 0) > MAIN_SLOTS),
  );
  for (let lord = EARLY; lord < LORDS.length; lord++) {
    const isOwn = (row: ItemRow) => Math.floor((row[Item.slot] || row[Item.id]!) / 10) % (LORDS.length - EARLY) === lord - EARLY;
    const own = pieces.filter(isOwn).map(row => row[Item.name]!);
    Object.assign(c.monsters.get(First.monster + lord)!.drops!, Object.fromEntries(own.map(name => [name, PERCENT / own.length])));
  }
}

export function write(c: Content): void {
  const goods = Object.entries(WANTS).flatMap(([price, names]) => names.split(' ').map(name => ({ price: Number(price), name })));
  for (const [at, { price, name }] of goods.entries()) {
    const id = FIRST + at;
    c.row('store', id, { id, index: id, sellId: MATERIALS, itemId: c.id('item', name), price, moneyType: INGOT });
  }
}
