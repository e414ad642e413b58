import { splitNum, splitText } from '../../src/config/split';
import { gain, pay } from './bag';
import { countPayment, sendPaid } from './firstCharge';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Tier {
  id: number;
  rmb: number;
  yuanbao: number;
  give: string;
  cost: string;
}
interface Pack {
  id: number;
  reward: string;
  limit: number;
  zkbuy: number;
}

const INGOT = 20;
const DAILY = 21000;
const ALL_TIERS = 8;
const ALL_PAID = 350012;

const rowsOf = <Row>(player: Player, table: string) => player.zone.content.tables[table] as Record<number, Row | undefined>;
/** Purchases of packs stand beside those of the stores, below zero. */
const boughtToday = (player: Player, pack: number): number =>
  player.character.purchases.reduce((sum, [id, count, at]) => sum + (id === -pack && at >= player.zone.midnight ? count : 0), 0);

/** The tiers that the role has paid. */
const paidBy = ({ character }: Player): number[] => (character.paid ??= []);

function sendTiers(player: Player): void {
  const paid = paidBy(player);
  player.send(39002, { cfgId: paid, first: paid, rounds: 0 });
}

function sendPacks(player: Player): void {
  const packs = Object.values(rowsOf<Record<number, Pack>>(player, 'm_spbox')[DAILY] ?? {});
  const giftBean = packs.map(({ id }) => ({ cfgId: id, rewardCount: boughtToday(player, id) }));
  player.send(4114, { activityId: DAILY, giftBean, tokenBean: [], totalCount: 0, allReward: 0 });
}

/** Tiers are paid with vouchers here: the sandbox takes no money. */
export const paymentHandlers: Handlers = {
  39001(player) {
    sendTiers(player);
    sendPaid(player);
    sendPacks(player);
  },
  39024(player, [id]: [number]) {
    const tier = rowsOf<Tier>(player, 'recharge')[id];
    const paid = paidBy(player);
    if (!tier || !pay(player, tier.cost)) return;
    gain(player, INGOT, tier.yuanbao);
    countPayment(player, tier.rmb);
    if (!paid.includes(id)) {
      paid.push(id);
      const box = rowsOf<{ items: string }>(player, 'box')[splitNum(tier.give.split('|')[1])[0]!];
      for (const [itemId, each] of splitText(box?.items, ';').map(part => splitNum(part, '-'))) gain(player, itemId!, each!);
    }
    sendTiers(player);
  },
  /** The reward for having paid every tier once. */
  39038(player) {
    const { records } = player.character;
    if (paidBy(player).length < ALL_TIERS || records[ALL_PAID]) return;
    records[ALL_PAID] = 1;
    const [itemId, count] = splitNum(rowsOf<{ value: string }>(player, 'global')[ALL_PAID]?.value);
    gain(player, itemId!, count!);
    player.send(39039, 1);
  },
  /** Takes a free pack of the day. */
  4115(player, [, id]: [number, number]) {
    const pack = rowsOf<Record<number, Pack>>(player, 'm_spbox')[DAILY]?.[id];
    if (!pack || pack.zkbuy > 0 || boughtToday(player, id) >= pack.limit) return;
    for (const [itemId, count] of pack.reward.split('&').map(part => splitNum(part))) gain(player, itemId!, count!);
    player.character.purchases.push([-id, 1, player.zone.now]);
    sendPacks(player);
  },
};
