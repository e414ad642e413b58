import type { Cell } from '../../src/config/cm';
import { splitCosts } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain, pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Gift {
  id: number;
  item: string;
  cost?: Cell;
  condition: number;
}

const giftsOf = (player: Player, activity: number) =>
  (player.zone.content.tables.packcondition as Record<number, Record<number, Gift>>)[activity];

/** Which gifts for levels the role has taken. */
export function sendLevelGifts(player: Player, activity: number): void {
  const { gifts = [] } = deedsOf(player);
  const packList = Object.values(giftsOf(player, activity) ?? {}).map(({ id }) => ({ id, maxCount: 1, count: Number(gifts.includes(id)) }));
  player.send(4345, { activity, packList });
}

export const levelGiftHandlers: Handlers = {
  /** Takes a gift, or buys one. */
  4344(player, [activity, id]: [number, number]) {
    const gift = giftsOf(player, activity)?.[id];
    const taken = (deedsOf(player).gifts ??= []);
    if (!gift || taken.includes(id)) return;
    const { conditionParam } = player.zone.content.tables.conditions[gift.condition] as { conditionParam: number };
    if (player.character.level < conditionParam) return;
    if (gift.cost && !pay(player, gift.cost)) return;
    taken.push(id);
    for (const [itemId, count] of splitCosts(gift.item)) gain(player, itemId, count);
    sendLevelGifts(player, activity);
  },
};

export const levelGiftMoments: Moments = {
  isIn: player => {
    for (const activity of Object.keys(player.zone.content.tables.packcondition!)) sendLevelGifts(player, Number(activity));
  },
};
