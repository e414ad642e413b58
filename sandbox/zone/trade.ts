import { Item } from '../../src/config/item';
import { fits, gainAsIs, stackRecord, take } from './bag';
import type { Stack } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import { itemRow } from './rules';
import type { Handlers } from './Session';
import { welcomes } from './settings';

/** One side of a trade: how far it is, and how much it offers of the entries of its bag. */
interface Side {
  partner: Player;
  step: number;
  offer: Map<number, number>;
}

const NOBODY = { uid: 0, name: '' };
/** The offer stands, and its owner agrees to both. */
const Step = { open: 0, stands: 1, agrees: 2, cancel: 5 } as const;
const MOST = 10;
const sides = new WeakMap<Player, Side>();
/** Whom somebody has asked last. */
const asked = new WeakMap<Player, Player>();

const find = (player: Player, id: number) => player.zone.online.find(one => one.lid === id && one !== player && one.world === player.world);
const stackOf = ({ character }: Player, lid: number): Stack | undefined => character.bag.find(one => one.lid === lid);

/** The trade of a player is over, for both. */
function end(player: Player): void {
  const side = sides.get(player);
  if (!side) return;
  for (const one of [player, side.partner]) {
    sides.delete(one);
    one.send(356003, NOBODY);
  }
}

/** Tells both how far one of them is. */
function goTo(player: Player, step: number): void {
  const side = sides.get(player)!;
  side.step = step;
  for (const one of [player, side.partner]) one.send(356004, { uid: player.lid, step });
}

/** What somebody offers, as it lies in the bag now; undefined once some of it is gone. */
function goodsOf(player: Player): Stack[] | undefined {
  const goods = [...sides.get(player)!.offer].map(([lid, count]) => ({ held: stackOf(player, lid), count }));
  return goods.every(({ held, count }) => held && held.count >= count) ? goods.map(({ held, count }) => ({ ...held!, count })) : undefined;
}

/** Whether a bag takes what comes, once what goes has left it. */
function hasRoom(player: Player, goes: Stack[], comes: Stack[]): boolean {
  const left = player.character.bag.map(one => ({ ...one, count: one.count - (goes.find(({ lid }) => lid === one.lid)?.count ?? 0) }));
  const goods = comes.map(({ itemId, count }) => `${itemId}#${count}`).join('&');
  return fits(
    player,
    goods,
    left.filter(({ count }) => count > 0),
  );
}

/** Both agree: each gets what the other offers, as it is. If that can't be, nobody gives anything. */
function settle(one: Player, other: Player): void {
  const [given, taken] = [goodsOf(one), goodsOf(other)];
  const cancel = (text: string) => {
    for (const player of [one, other]) refuse(player, text);
    end(one);
  };
  if (!given || !taken) return cancel('交易物品已有变动');
  const full = [hasRoom(one, given, taken) ? undefined : one, hasRoom(other, taken, given) ? undefined : other].find(Boolean);
  if (full) return cancel(`${full.character.name}的背包放不下这些物品`);
  goTo(one, Step.agrees);
  const sets = [
    [one, other, given],
    [other, one, taken],
  ] as const;
  for (const [from, , goods] of sets) for (const { lid, count } of goods) take(from, stackOf(from, lid)!, count);
  for (const [, to, goods] of sets) for (const stack of goods) gainAsIs(to, stack);
  end(one);
}

/** Why two can't begin to trade. */
function obstacle(player: Player, other: Player | undefined): string | undefined {
  if (!other) return '对方不在附近';
  if (sides.has(player)) return '你正在交易中';
  if (sides.has(other)) return '对方正在交易中';
  return undefined;
}

export const barterHandlers: Handlers = {
  /** Asks somebody on the same map. */
  356001(player, [id]: [number]) {
    const other = find(player, id);
    const why = obstacle(player, other) ?? (welcomes(other!.character, 'trade') ? undefined : '对方不接受交易请求');
    if (why) return refuse(player, why);
    asked.set(player, other!);
    other!.send(356002, { uid: player.lid, name: player.character.name });
    player.send(7001, '交易邀请已发送');
  },
  356005(player, [id, accepts]: [number, boolean]) {
    const other = find(player, id);
    if (other && asked.get(other) !== player) return refuse(player, '邀请已失效');
    if (other) asked.delete(other);
    if (!accepts) {
      if (other) refuse(other, `${player.character.name}拒绝了你的交易邀请`);
      return player.send(7001, '已拒绝');
    }
    const why = obstacle(player, other);
    if (why) return refuse(player, why);
    for (const [one, partner] of [
      [player, other!],
      [other!, player],
    ] as const) {
      sides.set(one, { partner, step: Step.open, offer: new Map() });
      one.send(356003, { uid: partner.lid, name: partner.character.name });
    }
  },
  /** Offers so many of a bag entry; 0 takes it back. Whoever has agreed to something else looks at it again. */
  10029(player, [lid, , count]: [number, number, number]) {
    const side = sides.get(player);
    const stack = stackOf(player, lid);
    if (!side) return;
    if (side.step !== Step.open) return refuse(player, '已锁定，不能再更改物品');
    if (count > 0) {
      if (!stack || count > stack.count) return refuse(player, '物品数量不足');
      if (itemRow(player.zone.content, stack.itemId)[Item.base]) return refuse(player, '道具已绑定');
      if (side.offer.size >= MOST && !side.offer.has(lid)) return refuse(player, `最多放入${MOST}件物品`);
      side.offer.set(lid, count);
    } else side.offer.delete(lid);
    const itemList = [...side.offer].flatMap(([id, offered], at) => {
      const held = stackOf(player, id);
      return held ? [{ ...stackRecord(held, at), count: offered }] : [];
    });
    for (const one of [player, side.partner]) one.send(10030, { rid: player.lid, itemList });
    if (sides.get(side.partner)!.step !== Step.open) goTo(side.partner, Step.open);
  },
  356006(player, [step]: [number]) {
    const side = sides.get(player);
    if (!side) return player.send(356003, NOBODY);
    const { partner } = side;
    const other = sides.get(partner)!;
    if (step === Step.cancel) return end(player);
    if (step !== side.step + 1 || step > Step.agrees || (step === Step.agrees && other.step === Step.open)) return;
    if (step === Step.agrees && other.step === Step.agrees) settle(player, partner);
    else goTo(player, step);
  },
};

/** Who leaves the map or loses the connection leaves the trade. Who comes back hears that there is none. */
export const barterMoments: Moments = {
  breaksOff: end,
  enters: end,
  arrives: end,
  isIn: player => void (sides.has(player) || player.send(356003, NOBODY)),
};
