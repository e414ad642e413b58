import { BigType, Item, type ItemRow } from '../../../src/config/item';
import type { Content } from '../Content';
import { First, LORDS } from '../lords';
import { TICKET } from './shop';

/** The store of scarce materials. */
const MATERIALS = 32;
const FIRST = 420;

/** What pages ask for and hardly anything else gives, by its price in tickets. */
const WANTS: Record<number, string> = {
  1: '图鉴残页 修为 悟道石 福利券 军需令 秘宝符 盟约令 天赋经验 星灯券 淬灵石 印泥',
  4:
    '青龙魂元 朱雀魂元 玄武魂元 白虎魂元 觉醒之心 龙血丹 龙髓丹 龙骨丹 蒙尘古物 破军刻纹 守心刻纹 混沌原石 渡海符 ' +
    '赤炎石 碧波石 长青石 破军铭文 四方匣',
  30:
    '灯灵兔 雪团狐 踏云鹿 衔火雀 听潮龟 踏雪灵契 惊雷金睛灵契 覆海灵契 燃犀灵契 听风灵契 血翼灵契 鬼面灵契 焚狱灵契 ' +
    '青狐契 白鹤契 赤虎契 玄龟契 灵宠之卵 御兽令 唤龙令 小财神 朱雀羽衣匣 流萤之翼匣 青霜飞剑匣 ' +
    '光明真刃 末日真刃 雷霆真刃 海神真刃 昊天真刃 神罚真刃',
};

const SERIES: readonly unknown[] = [BigType.rune, BigType.trigram];
/** Use types of parts of ancient treasures, and of what raises array eyes. */
const PARTS: readonly unknown[] = [301, 412];
/** The slots that everybody fills by playing. */
const MAIN_SLOTS = 10;
/** The first lords leave only what a newcomer wears. Each of the others has series of its own, and leaves a piece of them so often. */
const EARLY = 2;
const PERCENT = 60;

/** Where such things are to be had. */
const Way = { store: 644, lords: 549, both: 645 } as const;

/** Where money of each kind is earned: the window, its picture and its name. */
const EARNED: [names: string, window: number, icon: string, txt: string][] = [
  ['金币 元宝 绑定元宝 猎魂令', 547, 'crossed-swords', '野外历练'],
  ['行会贡献', 506, 'shaking-hands', '行会'],
  ['魔神晶', 412, 'crystal-growth', '炼器争夺'],
  ['服战勋章', 318, 'medal', '跨服争霸'],
  ['声望点', 3059, 'laurel-crown', '声望任务'],
  ['黑市积分', 591, 'shop', '拍卖'],
];

export function complete(c: Content): void {
  for (const [names, window, icon, txt] of EARNED) {
    c.row('iconLinker', window, { id: window, icon, link: `1#${window}`, txt });
    c.row('wayGeter', window, { name: txt, iconLink: window, bset: 1 });
    for (const name of names.split(' ')) (c.tables.item![c.id('item', name)] as ItemRow)[Item.wayGeter] = window;
  }
  const pieces = (Object.values(c.tables.item!) as ItemRow[]).filter(
    row =>
      SERIES.includes(row[Item.bigType]) ||
      PARTS.includes(row[Item.useType]) ||
      (row[Item.bigType] === BigType.equipment && (row[Item.slot] ?? 0) > MAIN_SLOTS),
  );
  for (const row of pieces) row[Item.wayGeter] ??= Way.lords;
  for (let lord = EARLY; lord < LORDS.length; lord++) {
    const isOwn = (row: ItemRow) => Math.floor((row[Item.slot] || row[Item.id]!) / 10) % (LORDS.length - EARLY) === lord - EARLY;
    const own = pieces.filter(isOwn).map(row => row[Item.name]!);
    Object.assign(c.monsters.get(First.monster + lord)!.drops!, Object.fromEntries(own.map(name => [name, PERCENT / own.length])));
  }
  const fallen = new Set([...c.monsters.values()].flatMap(({ drops = {} }) => Object.keys(drops)));
  for (const name of Object.values(WANTS).join(' ').split(' ')) {
    const row = c.tables.item![c.id('item', name)] as ItemRow;
    row[Item.wayGeter] ??= fallen.has(name) ? Way.both : Way.store;
  }
}

export function write(c: Content): void {
  const goods = Object.entries(WANTS).flatMap(([price, names]) => names.split(' ').map(name => ({ price: Number(price), name })));
  c.row('iconLinker', Way.lords, { id: Way.lords, icon: 'spiked-dragon-head', link: `1#${Way.lords}`, txt: '首领掉落' });
  c.row('wayGeter', Way.store, { name: '材料商铺', iconLink: Way.store, bset: 1 });
  c.row('wayGeter', Way.lords, { name: '首领掉落', iconLink: Way.lords, bset: 1 });
  c.row('wayGeter', Way.both, { name: '首领掉落', iconLink: `${Way.lords}&${Way.store}`, bset: 1 });
  for (const [at, { price, name }] of goods.entries()) {
    const id = FIRST + at;
    c.row('store', id, { id, index: id, sellId: MATERIALS, itemId: c.id('item', name), price, moneyType: TICKET });
  }
}
