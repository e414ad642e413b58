import { ConfigManager } from '../src/config/ConfigManager';
import type { Cm } from '../src/config/cm';
import type { Door } from '../src/core/door';
import { auctionHouse, friendsHub, guildHub } from '../src/core/doors';
import { cm, gd, goLive } from '../src/core/live';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { List } from '../src/engine/List';
import { Long } from '../src/net/Long';
import { BourseModel } from '../src/net/modules/BourseModel';
import { FriendModel } from '../src/net/modules/FriendModel';
import { median, type OwnFigure } from '../test/measure';
import { grow } from './content/grow';
import { joinGame, pass } from './joined';

const ROUNDS = 15;
/** How long something is measured in a round, in milliseconds. */
const LONG_ENOUGH = 40;
const FEW = 20;

const { stage, zone } = joinGame();
zone.command('level 80');
const settle = () => pass(1, stage);

const shows = (part: DisplayObject, rows: number): boolean =>
  part instanceof List && part.data.length === rows
    ? part.cells.length > 0
    : part instanceof Group && part.children.some(child => child.visible && shows(child, rows));

/** Opens a window anew and waits for its list: what isn't shown yet costs nothing. */
function reopen(door: Pick<Door, 'close' | 'window'>, open: () => unknown, rows: number): void {
  door.close();
  open();
  for (let pictures = 0; !shows(door.window as unknown as DisplayObject, rows); pictures++) {
    if (pictures > 20) throw new Error(`no list with ${rows} rows has come`);
    settle();
  }
  settle();
}

/** How long it takes when nothing else on the machine disturbs it. */
function undisturbed(act: () => void): number {
  act();
  let least = Number.POSITIVE_INFINITY;
  for (const end = performance.now() + LONG_ENOUGH; performance.now() < end; ) {
    const start = performance.now();
    act();
    least = Math.min(least, performance.now() - start);
  }
  return least;
}

/** What something costs where there is much, against the same where there is little. */
function growth(
  prepare: (count: number) => void,
  [many, few]: readonly [number, number],
  act: (count: number) => void,
  limit = 1.5,
): OwnFigure {
  const cost = (count: number): number => {
    prepare(count);
    settle();
    return undisturbed(() => act(count));
  };
  return { figure: () => median(Array.from({ length: ROUNDS }, () => cost(many) / cost(few))), limit };
}

const id = (at: number) => Long.createLongFromNumber(1000 + at);
const list = <Row>(length: number, row: (at: number) => Row): Row[] => Array.from({ length }, (_, at) => row(at));

const offer = (at: number, curBiddingPrice = 100) => ({
  productId: id(at),
  itemBean: { lid: id(at), itemId: 1000 + (at % 40), count: 1 } as never,
  joinType: 1,
  putOnSecStamp: 1,
  curBiddingPrice,
  bidderList: [id(1)],
  maxBidder: id(1),
  maxBidderName: '小满',
  maxBidderSid: 1,
  banPrice: 0,
  buyCostItemId: 0,
  bourseSystemCfgId: 1,
});
function offers(count: number): void {
  const productList = list(count, at => offer(at));
  BourseModel.ins().send1 = (type = 1) => gd.paimai.setPaimaiList({ type: Number(type), productList });
}
const openAuction = (count: number) => reopen(auctionHouse, () => auctionHouse.open(null, 1, 0), count);
export const auction = () => growth(offers, [1000, FEW], openAuction);

/** Somebody bids for one of the offers that the player looks at. */
export function bid(): OwnFigure {
  let price = 100;
  const look = (count: number) => {
    offers(count);
    openAuction(count);
  };
  const hear = () => {
    gd.paimai.updateSingleData({ type: 2, productInfo: offer(3, price++) });
    settle();
  };
  return growth(look, [1000, FEW], hear, 2);
}

const person = { career: 1, sex: 1, level: 60, offline: 0, unionName: '', bean: null, extraBean: null };

export function guildMembers(): OwnFigure {
  const member = (at: number) => ({
    id: id(at),
    memberName: `听雨客${at}`,
    memberLevel: 60,
    career: 1,
    offlineTime: Long.Zero,
    position: 1,
  });
  const join = (count: number) => void Object.assign(gd.union, { haveUnion: true, unionMemberList: list(count, member) });
  return growth(join, [500, FEW], count => reopen(guildHub, () => guildHub.open(null, 1), count));
}

export function friends(): OwnFigure {
  FriendModel.ins().send2 = () => {};
  const know = (count: number) => {
    gd.friend.friendList = list(count, at => ({ uid: id(at), name: `听雨客${at}`, ...person }));
  };
  return growth(know, [200, FEW], count => reopen(friendsHub, () => friendsHub.open(null, 1), count));
}

/** Somebody speaks, below all lines that are kept or below a few. */
export function lineOfChat(): OwnFigure {
  const say = (at: number) =>
    gd.chat.onRecivedMsg({ type: 1, content: `第${at}句`, otherMsgBean: { sendUid: id(at), sendName: '小满' } } as never);
  const speak = (count: number) => {
    gd.chat.chatMsgDic = {};
    for (let at = 0; at < count; at++) say(at);
  };
  const hear = () => {
    say(1);
    settle();
  };
  return growth(speak, [60, 5], hear, 2);
}

/** All that is looked at when the bag has changed, among the items, monsters, activities and maps of a zone that has run for years. */
export function changeOfTheBag(): OwnFigure {
  const sample = cm;
  const large = new ConfigManager(async () => ({ ok: false, error: 'no file' })) as ConfigManager & Cm;
  const { tables } = zone.content;
  const { item, monster, activitys, map } = grow(tables);
  large.copyPack(structuredClone({ ...tables, item, monster, activitys, map }) as never);
  large.mapDatas = sample.mapDatas;
  const play = (isLarge: number) => goLive({ cm: isLarge ? large : sample });
  return growth(play, [1, 0], () => {
    gd.angler.prepareCheckAll();
    while (gd.angler.checkFuncQueue.length) settle();
  });
}
