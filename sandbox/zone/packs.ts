import { splitCosts } from '../../src/config/split';
import { countDeed } from './activity';
import { gain, pay } from './bag';
import { mondayOf } from './calendar';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** A pack of an activity: of the table of purchases, of the boxes of the day, or of a chain. */
interface Pack {
  id: number;
  /** The activity of a box of the day. */
  activityid?: number;
  reward?: string;
  /** What it brings besides, and to who buys it within so many seconds. */
  reward2?: string;
  extraitem?: string;
  extraday?: number;
  item?: string;
  recharge?: number;
  rmb?: number;
  cost?: string;
  /** How often it is sold, in all or a day. */
  time?: number;
  limit?: number;
  num?: number;
  /** When it is sold anew: every day or every week, else never. */
  rest?: number;
  /** What it costs in the money of the game. */
  buy?: string;
  /** The pack of the chain that comes before. */
  fId?: number;
}
interface Bonus {
  reward: string;
  time: number;
}
type Packs = Record<number, Record<number, Pack>>;

const FIRST_PACKS = 32_105;
/** The kind of the page with the packs of the day. */
const DAILY_PACKS = 21_000;
const PURCHASES = 7;
/** The record of the great reward for having every box of an activity. */
const GREAT = -4349;
const Rest = { daily: 1, weekly: 2 } as const;
const DAY = 86_400;
/** The kind of such an activity. */
const BY_CONDITION = 997;
const tablesOf = (player: Player) => player.zone.content.tables;
const packsOf = (player: Player, table: string) => (tablesOf(player)[table] ?? {}) as Packs;
const entries = <Row>(table: Record<number, Row> | undefined): [number, Row][] =>
  Object.entries(table ?? {}).map(([id, row]) => [Number(id), row]);

/** Purchases of packs stand beside those of the stores, below zero. A chain counts its packs from one: they stand further off. */
const CHAINED = 100_000;
const keyOf = ({ id, num }: Pack): number => -(num ? id + CHAINED : id);

function bought(player: Player, pack: Pack): number {
  const { midnight } = player.zone;
  const rest = pack.rest ?? Number(pack.limit !== undefined);
  const since = { [Rest.daily]: midnight, [Rest.weekly]: mondayOf(midnight) }[rest] ?? 0;
  return player.character.purchases.reduce((sum, [id, count, at]) => sum + (id === keyOf(pack) && at >= since ? count : 0), 0);
}
const isLeft = (player: Player, pack: Pack): boolean => bought(player, pack) < (pack.time ?? pack.limit ?? pack.num ?? 1);

/** How many packs of an activity the role has bought in all. */
export function purchasesOf(player: Player, activity: number): number {
  return entries(packsOf(player, 'purchase')[activity]).reduce((sum, [, pack]) => sum + bought(player, { ...pack, rest: 0 }), 0);
}
/** The same since they were sold anew. */
export const latelyBought = (player: Player, activity: number): number =>
  entries(packsOf(player, 'purchase')[activity]).reduce((sum, [, pack]) => sum + bought(player, pack), 0);

/** Whether the role has every pack of an activity, and what its packs have cost. */
export const ownsAll = (player: Player, activity: number): boolean =>
  entries(packsOf(player, 'purchase')[activity]).every(([, pack]) => bought(player, pack) > 0);
export const spentOn = (player: Player, activity: number): number =>
  entries(packsOf(player, 'purchase')[activity]).reduce((sum, [, pack]) => sum + bought(player, { ...pack, rest: 0 }) * (pack.rmb ?? 0), 0);

/** The packs that are bought first wait until their owner opens them. */
function waits(player: Player, { id }: Pack): boolean {
  const { value } = tablesOf(player).global[FIRST_PACKS] as { value: string };
  return id in (packsOf(player, 'purchase')[Number(value)] ?? {}) && !player.character.records[bonusKey(id, 0)];
}

/** Tells which packs were bought, and what comes with that; of the boxes of the day only those that have changed, since their page leads to later ones. */
export function sendPacks(player: Player, changed?: number): void {
  const { records } = player.character;
  const sold = entries(packsOf(player, 'purchase')).flatMap(([, packs]) => Object.values(packs));
  const drawn = (pack: Pack) => records[bonusKey(pack.id, 0)] ?? 0;
  const list = sold
    .map(pack => ({ cfgId: pack.id, hasDrawCount: drawn(pack), count: bought(player, pack) }))
    .filter(({ count }) => count > 0);
  player.send(39011, list);
  for (const [activityId, boxes] of entries(packsOf(player, 'm_spbox'))) {
    if (changed && activityId !== changed) continue;
    const giftBean = Object.values(boxes).map(box => ({ cfgId: box.id, rewardCount: bought(player, box) }));
    // The page of the daily packs is there while it hears of their days.
    const isDaily = (tablesOf(player).activitys[activityId] as { showType?: number }).showType === DAILY_PACKS;
    const tokenBean = isDaily
      ? Object.values(boxes).map(box => ({ cfgId: box.id, state: Number(!box.recharge && isLeft(player, box)) }))
      : [];
    player.send(4114, { activityId, giftBean, tokenBean, totalCount: 0, allReward: records[GREAT] ?? 0 });
  }
  for (const [activityId, gifts] of entries(tablesOf(player).purchaseReward as Record<number, Record<number, Bonus[]>>)) {
    const BeanList = entries(gifts).map(([rechargeId, bonuses]) => {
      const pack = packsOf(player, 'purchase')[activityId]![rechargeId]!;
      const reward = bonuses.map(({ time }) => time).filter(time => records[bonusKey(rechargeId, time)]);
      return { rechargeId, count: bought(player, pack), reward, buyCount: (pack.time ?? 1) - bought(player, pack) };
    });
    player.send(4269, { activityId, BeanList });
  }
  for (const [activity, chain] of entries(packsOf(player, 'pack'))) {
    const packList = Object.values(chain).map(pack => ({ id: pack.id, maxCount: pack.num ?? 1, count: bought(player, pack) }));
    player.send(4370, { activity, packList });
  }
  for (const [activityId, gifts] of entries(packsOf(player, 'limitgift'))) player.send(4191, offerRecord(player, activityId, gifts));
  player.send(4279, openedPacks(player));
}

/** Activities whose packs open by conditions: here they are all open since midnight. */
function openedPacks(player: Player) {
  const startTime = player.zone.midnight / 1000;
  return entries(tablesOf(player).activitys as Record<number, { activityType?: number }>)
    .filter(([, { activityType }]) => activityType === BY_CONDITION)
    .map(([activity]) => {
      const packs = Object.values(packsOf(player, 'purchase')[activity] ?? {});
      return { activity, giftList: packs.map(({ id }) => ({ purchaseId: id, startTime })) };
    });
}

/** Of the gifts that are offered one by one, each role has the first that is left, until midnight. */
function offerRecord(player: Player, activityId: number, gifts: Record<number, Pack>) {
  const gift = Object.values(gifts).find(one => isLeft(player, one)) ?? Object.values(gifts).at(-1)!;
  const startTime = player.zone.midnight / 1000;
  const state = { cfgId: gift.id, buyCount: bought(player, gift), isBuy: Number(!isLeft(player, gift)), timeOut: [] };
  return { ...state, activityId, startTime, time: startTime + DAY };
}

const bonusKey = (pack: number, time: number): number => -(pack * 100 + time);

/** Offers begin at midnight: so long they bring something more. */
function open(player: Player, { reward, item, reward2, extraitem, extraday = 0 }: Pack): void {
  const { now, midnight } = player.zone;
  const extra = now < midnight + 1000 * extraday ? extraitem : undefined;
  for (const [itemId, count] of [reward ?? item, reward2, extra].flatMap(splitCosts)) gain(player, itemId, count);
}
function give(player: Player, pack: Pack): void {
  if (!waits(player, pack)) open(player, pack);
  player.character.purchases.push([keyOf(pack), 1, player.zone.now]);
  sendPacks(player, pack.activityid);
  countDeed(player, PURCHASES);
}

/** The pack that a payment buys; none for the tiers of the recharge window. */
export const packPaidBy = (player: Player, recharge: number): Pack | undefined =>
  ['purchase', 'm_spbox', 'pack', 'limitgift']
    .flatMap(table => Object.values(packsOf(player, table)).flatMap(packs => Object.values(packs)))
    .find(pack => pack.recharge === recharge);

/** Pays for a pack that is left. */
export function buyPack(player: Player, pack: Pack, cost: string): boolean {
  if (!isLeft(player, pack) || !pay(player, cost)) return false;
  give(player, pack);
  return true;
}

export const packHandlers: Handlers = {
  /** The role has met the condition of an offer that lasts only for a while. */
  4184(player, [activityId]: [number]) {
    const { records } = player.character;
    const time = (records[-activityId * 1000] ??= Math.floor(player.zone.now / 1000));
    player.send(4185, [{ activityId, time }]);
  },
  /** Buys what is offered with the money of the game. */
  4192(player, [id, activityId]: [number, number]) {
    const gift = packsOf(player, 'limitgift')[activityId]?.[id];
    if (gift?.buy) buyPack(player, gift, gift.buy);
  },
  /** Takes a box or pack that is free. */
  4115(player, [, id]: [number, number]) {
    const box = ['m_spbox', 'purchase']
      .flatMap(table => Object.values(packsOf(player, table)))
      .flatMap(boxes => Object.values(boxes))
      .find(one => one.id === id);
    if (box && !box.recharge && isLeft(player, box)) give(player, box);
  },
  /** Claims the great reward once no box is left. */
  4349(player, [activity]: [number]) {
    const { records } = player.character;
    const boxes = Object.values(packsOf(player, 'm_spbox')[activity] ?? {});
    const { param } = (tablesOf(player).activitys[activity] ?? {}) as { param?: string };
    if (records[GREAT] || !boxes.length || boxes.some(box => !bought(player, { ...box, rest: 0 })))
      return refuse(player, '买齐全部礼包后方可领取');
    records[GREAT] = 1;
    for (const [itemId, count] of splitCosts(param)) gain(player, itemId, count);
    sendPacks(player);
  },
  /** Claims the gift for having bought a pack so often. */
  4270(player, [activityId, id, time]: [number, number, number]) {
    const gifts = (tablesOf(player).purchaseReward as Record<number, Record<number, Bonus[]>>)[activityId]?.[id];
    const gift = gifts?.find(one => one.time === time);
    const pack = packsOf(player, 'purchase')[activityId]?.[id];
    const { records } = player.character;
    if (!gift || !pack || bought(player, pack) < time || records[bonusKey(id, time)]) return;
    records[bonusKey(id, time)] = 1;
    for (const [itemId, count] of splitCosts(gift.reward)) gain(player, itemId, count);
    sendPacks(player);
  },
  39010(player, [id]: [number]) {
    const pack = entries(packsOf(player, 'purchase')).find(([, packs]) => id in packs)?.[1][id];
    if (!pack || !bought(player, pack) || !waits(player, pack)) return;
    player.character.records[bonusKey(id, 0)] = 1;
    open(player, pack);
    sendPacks(player);
  },
  /** Takes the next pack of a chain. */
  4369(player, [activity, id]: [number, number]) {
    const chain = packsOf(player, 'pack')[activity] ?? {};
    const pack = chain[id];
    const before = chain[pack?.fId ?? 0];
    if (pack && !pack.recharge && (!before || !isLeft(player, before))) buyPack(player, pack, pack.cost ?? '');
  },
};

export const packsMoments: Moments = { logsIn: sendPacks };
