import { post, write } from './mail';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** Gifts that a streamer has for the audience, by their kind, and what lies in each. */
const GIFTS: Readonly<Record<number, readonly [count: number, goods: string, each: number]>> = {
  1: [3, '新手礼包', 1],
  2: [5, '强化石', 20],
  3: [1, '龙骨', 1],
};
/** What each streamer has given away since the zone began. */
const given = new WeakMap<Player, { roleAudienceName: string; giftType: number }[]>();
const givenBy = (player: Player) => given.get(player) ?? [];

const left = (player: Player, kind: number): number =>
  (GIFTS[kind]?.[0] ?? 0) - givenBy(player).filter(({ giftType }) => giftType === kind).length;

function sendGifts(player: Player): void {
  const leftCountList = Object.keys(GIFTS).map(kind => ({ giftType: Number(kind), leftCount: left(player, Number(kind)) }));
  player.send(319003, { leftCountList, rewardHistoryList: givenBy(player) });
}

/** A role streams from now on: the corner of its bar opens the gifts. */
export function stream(player: Player): void {
  given.set(player, givenBy(player));
  player.send(319002, 1);
  sendGifts(player);
}

export const streamerHandlers: Handlers = {
  /** Gives to a role by its name: the gift comes as a letter. */
  319001(player, [name, kind]: [string, number]) {
    const { zone } = player;
    const character = zone.characters.everybody.find(one => one.name === name);
    if (!given.has(player)) return refuse(player, '只有主播可以赠送');
    if (!character) return refuse(player, '没有这个角色');
    if (left(player, kind) <= 0) return refuse(player, '这份礼物已经送完');
    given.get(player)!.push({ roleAudienceName: name, giftType: kind });
    const [, goods, each] = GIFTS[kind]!;
    const letter = [
      '主播的心意',
      `${player.character.name} 在直播间为你送上一份礼物。`,
      `${zone.content.id('item', goods)}#${each}`,
    ] as const;
    const there = zone.online.find(one => one.character === character);
    if (there) write(there, ...letter);
    else post(zone, character, ...letter);
    refuse(player, `已送给 ${name}`);
    sendGifts(player);
  },
};
