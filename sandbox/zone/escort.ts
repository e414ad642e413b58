import type { BiaocheRow } from '../../src/config/rows';
import { splitCosts, splitNum } from '../../src/config/split';
import '../../src/guild/YaBiaoData';
import { CART, GOAL } from '../content/features/escort';
import { deedsOf } from './activity';
import { distance, facing } from './Body';
import { gain, pay } from './bag';
import type { Character } from './Character';
import { groupMembers } from './groups';
import { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './activity' {
  interface Deeds {
    /** Escorts of today by their type. */
    escorts?: Record<number, number>;
    /** Carts of others that it robbed today, in the same way. */
    robberies?: Record<number, number>;
  }
}

const MOST = 3;
/** So near its owner must be for a cart to go on, and the seconds that it has. */
const NEAR = 5;
const TIME = 600;
const SHOCK = 1500;
const Kind = { own: 1, shared: 2 } as const;
const End = { arrived: 1, givenUp: 2, lost: 3 } as const;
const VALLEYS: Record<number, readonly number[]> = { [Kind.own]: [5279, 5591], [Kind.shared]: [5594] };
const BETTER = 1;
const FINISH = 16_502;
/** "condition#robberies of a day" */
const ROBBERIES = 9604;

const cartRows = ({ zone }: Player) => zone.content.tables.biaoche as Record<number, BiaocheRow>;
const carts = new WeakMap<Character, Cart>();

/** A cart goes on by itself as long as its owner walks beside it. */
class Cart extends Monster {
  readonly ends: number;
  private moves = -1;
  /** The client looks for a cart as soon as it hears of it: by then it has to be in view. */
  private toldAt: number;
  /** A blow stops it for a moment, or nobody could rob it. */
  private startled = 0;

  constructor(
    public owner: Player,
    readonly load: BiaocheRow,
    readonly escort: number,
  ) {
    const { world, zone } = owner;
    super(world, zone.characters.number(), { monster: CART, x: owner.x, y: owner.y - 1, radius: 0, count: 1 });
    this.ends = Math.ceil(zone.now / 1000) + TIME;
    this.toldAt = zone.now + 1000;
  }

  override act(now: number): void {
    const { owner } = this;
    if (now < this.toldAt) return;
    if (this.toldAt) tell(owner);
    this.toldAt = 0;
    if (this.died) return end(owner, End.lost);
    if (distance(this, GOAL) <= 1) return end(owner, End.arrived);
    const moves = Number(now >= this.startled && owner.alive && owner.world === this.world && distance(this, owner) <= NEAR);
    const before = [this.x, this.y].join();
    if (moves) this.goOn(facing(this, GOAL), now);
    if (moves === this.moves && before === [this.x, this.y].join()) return;
    this.moves = moves;
    owner.send(67039, { carGridX: this.x, carGridY: this.y, emsMove: moves });
  }
  override provoke(by: Player): void {
    this.startled = by.zone.now + SHOCK;
  }
  /** Who travels with its owner doesn't rob it. */
  override isPreyOf(player: Player): boolean {
    return !groupMembers(this.owner).includes(player);
  }
  /** Its owner is back on the map: he hears anew where it is. */
  found(owner: Player): void {
    this.owner = owner;
    this.moves = -1;
  }
}

function tell(player: Player): void {
  const cart = carts.get(player.character);
  const made = (kind: number): number => deedsOf(player).escorts?.[kind] ?? 0;
  const idOf = (kind: number): number => (cart?.escort === kind ? cart.load.id : 0);
  player.send(105002, {
    count: made(Kind.own),
    countLimit: MOST,
    crossCount: made(Kind.shared),
    crossCountLimit: MOST,
    localCfgId: idOf(Kind.own),
    crossCfgId: idOf(Kind.shared),
    type: cart?.escort ?? 0,
    lid: cart?.lid ?? 0,
    endTime: cart?.ends ?? 0,
    insure: false,
    auto: Number(!!cart),
  });
}

function start(player: Player, id: number, kind: number): boolean {
  const row = cartRows(player)[id];
  const plain = Object.values(cartRows(player)).find(({ type, biaolv }) => type === row?.type && biaolv === 1);
  const cost = row?.type && row.biaolv > 1 ? plain?.cost : row?.type ? undefined : row?.cost;
  const made = deedsOf(player).escorts?.[kind] ?? 0;
  const why =
    !row || !VALLEYS[kind]?.includes(player.world.id)
      ? '请先前往镖路'
      : carts.has(player.character)
        ? '已有镖车在途中'
        : made >= MOST && '今日押镖次数已用完';
  if (why) refuse(player, why);
  if (why || (cost && !pay(player, cost))) return false;
  deedsOf(player).escorts = { ...deedsOf(player).escorts, [kind]: made + 1 };
  carts.set(player.character, player.world.put(new Cart(player, row!, kind)));
  return true;
}

/** An escort is over: its owner is paid by how it ended. */
function end(player: Player, result: number): void {
  const cart = carts.get(player.character);
  if (!cart) return;
  carts.delete(player.character);
  cart.world.remove(cart);
  const { id, reward, renounceReward, failreward } = cart.load;
  const won = { [End.arrived]: reward, [End.givenUp]: renounceReward }[result] ?? failreward;
  for (const [itemId, count] of splitCosts(won)) gain(player, itemId, count);
  player.send(105003, { result, isDouble: 0, emsId: id, isInsure: 0 });
  tell(player);
}

const robbed = (player: Player, kind: number): number => deedsOf(player).robberies?.[kind] ?? 0;
const sendRobberies = (player: Player): void =>
  player.send(105010, { localCount: robbed(player, Kind.own), crossCount: robbed(player, Kind.shared) });

/** Who has stopped a cart of somebody else takes what its owner loses, so many times a day. */
function rob(player: Player, cart: Monster): void {
  if (!(cart instanceof Cart)) return;
  const { value } = player.zone.content.tables.global[ROBBERIES] as { value: string };
  const { escort, load, owner } = cart;
  if (robbed(player, escort) >= splitNum(value)[1]!) return refuse(player, '今日劫镖次数已用完');
  deedsOf(player).robberies = { ...deedsOf(player).robberies, [escort]: robbed(player, escort) + 1 };
  const kept = new Map(splitCosts(load.failreward));
  for (const [itemId, count] of splitCosts(load.reward)) gain(player, itemId, Math.max(0, count - (kept.get(itemId) ?? 0)));
  player.send(7001, `劫镖成功，夺得${owner.character.name}的货物`);
  refuse(owner, `镖车被${player.character.name}劫走`);
  sendRobberies(player);
}

export const escortHandlers: Handlers = {
  105001: (player, [cart, kind]: [number, number]) => void start(player, cart, kind),
  /** The better cart is taken so that it can arrive at once. */
  105005: player => void start(player, BETTER, Kind.own),
  105006(player) {
    if (carts.has(player.character)) end(player, End.givenUp);
    else refuse(player, '没有镖车在途中');
  },
  /** Whatever is on its way arrives; without a cart the plain one is taken. */
  105008(player) {
    if (!carts.has(player.character) && !start(player, 0, Kind.own)) return;
    const { value } = player.zone.content.tables.global[FINISH] as { value: string };
    if (pay(player, value)) end(player, End.arrived);
  },
  105009(player) {
    sendRobberies(player);
    tell(player);
  },
};

/** A cart on its way waits for its owner, also when he has left the game. */
export const escortMoments: Moments = {
  isIn: tell,
  arrives: player => carts.get(player.character)?.found(player),
  /** Its time passes wherever he is. */
  passes: ({ players }, now) => {
    for (const player of players) if (now / 1000 > (carts.get(player.character)?.ends ?? Number.POSITIVE_INFINITY)) end(player, End.lost);
  },
  slays: rob,
};
