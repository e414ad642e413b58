import { splitCosts } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain, pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** How often each discounted gift was bought, and the kinds of burdens whose reward was taken. */
    discounts?: Record<number, number>;
    burdens?: number[];
    /** The gift of the platform was taken. */
    welcomed?: boolean;
  }
}

interface Discount {
  id: number;
  recharge: number;
  moneyType: number;
  offprice: number;
  reward: string;
}
interface Stage {
  activityId: number;
  condition: number;
  reward: string;
}

const tables = ({ zone }: Player) => zone.content.tables;
const give = (player: Player, goods: string): void => {
  for (const [itemId, count] of splitCosts(goods)) gain(player, itemId, count);
};

/** Gifts that are cheap for every so much that was paid; each has the number of its activity. */
export function sendDiscounts(player: Player): void {
  for (const { id, recharge } of Object.values(tables(player).onefold ?? {}) as Discount[]) {
    const totalRechargeCount = 100 * (deedsOf(player).yuan ?? 0);
    const count = player.character.discounts?.[id] ?? 0;
    const state = Number(Math.floor(totalRechargeCount / recharge) > count);
    player.send(4095, { activityId: id, cfgId: id, totalRechargeCount, state, count });
  }
}

function sendBurdens(player: Player): void {
  player.send(
    4099,
    (player.character.burdens ?? []).map(type => ({ type, count: 1 })),
  );
}
/** Takes the reward for a burden, once for each kind. */
export function claimBurden(player: Player, activityId: number, type: number, stage: number): void {
  const row = (tables(player).clean as Record<number, Record<number, Stage>>)[type]?.[stage];
  const taken = (player.character.burdens ??= []);
  if (row?.activityId !== activityId || taken.includes(type)) return;
  const { conditionParam: level } = tables(player).conditions[row.condition] as { conditionParam: number };
  if (player.character.level < level) return;
  taken.push(type);
  give(player, row.reward);
  player.send(4098, { configId: stage, reward: splitCosts(row.reward).map(([itemId, count]) => ({ itemId, count })) });
  sendBurdens(player);
}

const GIFT = 50_807;
const TAKEN = 2;

export const welfareHandlers: Handlers = {
  /** Takes the gift of the platform, once. */
  44052(player) {
    const { character } = player;
    if (character.welcomed) refuse(player, '已领取过福利好礼');
    else give(player, (tables(player).global[GIFT] as { value: string }).value);
    character.welcomed = true;
    player.send(44053, { state: TAKEN });
  },
  /** Buys a discounted gift. */
  4129(player, [, id]: [number, number]) {
    const gift = tables(player).onefold?.[id] as Discount | undefined;
    const bought = (player.character.discounts ??= {});
    const { param2: most } = (tables(player).activitys[id] ?? {}) as { param2?: number };
    const earned = Math.floor((100 * (deedsOf(player).yuan ?? 0)) / (gift?.recharge ?? 1));
    const count = bought[id] ?? 0;
    if (count >= (most ?? 1)) return refuse(player, '已经买完');
    if (count >= earned) return refuse(player, '充值达到要求后才能购买');
    if (!gift || !pay(player, `${gift.moneyType}#${gift.offprice}`)) return;
    bought[id] = count + 1;
    give(player, gift.reward);
    sendDiscounts(player);
  },
};

export const welfareMoments: Moments = {
  logsIn(player) {
    sendDiscounts(player);
    sendBurdens(player);
    // Newcomers have enough to read: who is back on another day is offered it.
    const isOffered = deedsOf(player).logins > 1;
    player.send(44053, { state: player.character.welcomed ? TAKEN : Number(isOffered) });
  },
};
