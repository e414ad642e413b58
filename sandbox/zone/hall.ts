import { splitCosts, splitNum } from '../../src/config/split';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Gifts of the platform that the role has taken. */
    platformGifts?: number[];
    /** It has a bookmark of the game. */
    bookmarked?: boolean;
    /** Until when, in seconds, the reward for reading the warnings of fraud counts as claimed. */
    warnedUntil?: number;
  }
}

interface Gift {
  id: number;
  level: number;
  reward: string;
}
const giftsOf = (player: Player) => player.zone.content.tables._tencentReward as Record<number, Gift>;

function stateOf({ character }: Player, { id, level }: Gift): number {
  if (character.platformGifts?.includes(id)) return 2;
  return Number(character.level >= level);
}

/** What the platform has for the role, and how far it is; and the code with which the role invites others. */
function sendPlatform(player: Player): void {
  const gifts = Object.values(giftsOf(player));
  player.send(
    139001,
    gifts.map(gift => ({ giftId: gift.id, status: stateOf(player, gift) })),
  );
  player.send(1025, `LAMP${player.character.id}`);
}

/** Whether the gift for a bookmark was taken. */
const sendBookmark = (player: Player): void => player.send(27011, Number(!!player.character.bookmarked));

const DAY = 86_400;
const sendWarned = (player: Player): void => player.send(8070, player.character.warnedUntil ?? 0);

export const platformHandlers: Handlers = {
  139002(player, [id]: [number]) {
    const gift = giftsOf(player)[id];
    if (!gift || stateOf(player, gift) !== 1) return refuse(player, '现在还不能领取');
    (player.character.platformGifts ??= []).push(id);
    for (const [itemId, count] of splitCosts(gift.reward)) gain(player, itemId, count);
    player.send(139003, { giftId: id, status: 2 });
  },
  /** The page of bookmarks was opened. */
  1017(player) {
    if (player.character.bookmarked) return;
    player.character.bookmarked = true;
    gain(player, player.zone.content.id('item', '灵羽'), 5);
    sendBookmark(player);
  },
  /** The warnings of fraud were read: that pays once a day. */
  8069(player) {
    const now = Math.floor(player.zone.now / 1000);
    if ((player.character.warnedUntil ?? 0) > now) return;
    player.character.warnedUntil = now + DAY;
    const [itemId = 0, count = 1] = splitNum((player.zone.content.tables.global[135626] as { value: string }).value);
    gain(player, itemId, count);
    sendWarned(player);
  },
  /** Nobody is chosen here: the usual person answers the highest members. */
  1038: player => player.send(1038, JSON.stringify({ status: 0 })),
};

export const hallMoments: Moments = {
  rises: sendPlatform,
  logsIn(player) {
    sendPlatform(player);
    sendBookmark(player);
    sendWarned(player);
  },
};
