import { BigType, Item } from '../../../src/config/item';
import type { Content } from '../Content';
import { closedTabs } from '../steps';

const INGOT = 20;
const POINTS = 13;
const CHARM = 2;
const WORLD = 1;
const GUILD = 2;
const ALL_SERVERS = 8;
/** Goods of all servers, and the steps of a bid for them. */
const RARE: [name: string, add: string][] = [
  ['青岚阔刀', '50#200#500'],
  ['青岚月杖', '50#200#500'],
  ['龙骨', '10#50#100'],
  ['山君宝箱', '10#50#100'],
];
/** The tabs on each side of the auction house. */
const SIDES = 59_101;
const ASKS: [id: number, text: string, select?: string][] = [
  [176, '出价已达到一口价，是否直接买下？'],
  [206, '确定出价{0}竞拍该商品？', '不再提示'],
  [207, '行会拍卖还有{0}分钟结束，是否前往查看？'],
];

/** Who sells what to whom, and for how much. */
export function write(c: Content): void {
  c.item({
    id: POINTS,
    name: '黑市积分',
    icon: 'price-tag',
    description: '黑市只认这个。',
    bigType: BigType.currency,
    quality: 4,
    stack: 999_999,
  });
  c.row('open_level', SIDES, closedTabs([5, 6]));
  c.row('global', 28609, { value: `${CHARM}#${INGOT}#1` });
  c.row('global', 28610, { value: '1#4102444800' });
  c.row('lang', 2593, '各服的珍宝在此一同竞拍。<br><br>价高者得，被超过的出价会原数退回。<br><br>每次出价至少加一档。');
  c.row('lang', 1220, '竞拍结束后，拍品与退还的钱款随邮件送达。');
  for (const [id, text, select] of ASKS)
    c.row('tipsBox', id, { id, title: '拍卖', text, buttons: '取 消#确 定', ...(select && { select }) });
  for (const [at, [name, add]] of RARE.entries()) c.row('kfpaima', at + 1, { itemId: c.id('item', name), startday: 1, overday: 9999, add });
}

/** Every item can be auctioned and sold on stalls. */
export function complete(c: Content): void {
  for (const row of Object.values(c.tables.item!) as Record<number, number | string>[]) {
    if (row[Item.bigType] === BigType.currency) continue;
    const worth = 10 * 3 ** Number(row[Item.quality]);
    const isPiece = row[Item.bigType] === BigType.equipment;
    // Kind, preparation, first price, step, buyout, minutes, protected time, currency, free prices.
    const terms = (kind: number, money: number, free: number) =>
      [kind, 0, worth, Math.ceil(worth / 10), worth * 5, 120, 300, money, free].join('#');
    row[Item.auction] = [
      terms(WORLD, isPiece ? INGOT : CHARM, Number(!isPiece)),
      terms(GUILD, INGOT, 0),
      terms(ALL_SERVERS, CHARM, 0),
    ].join('&');
    row[Item.stallPrice] = Math.max(1, Math.floor(worth / 10));
  }
}
