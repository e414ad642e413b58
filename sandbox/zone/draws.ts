import { Item } from '../../src/config/item';
import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { Announced } from '../content/features/announcements';
import { announce } from './announcements';
import { FULL, fits, gain, pay } from './bag';
import { needKind, tellBoard } from './boards';
import { tryLuck } from './hunt';
import type { Moments } from './moments';
import type { Player } from './Player';
import { anyOf, countDraws, drawnOf, earnedBy, type Gain, gainOf, prizesOf, table } from './prizes';
import { refuse } from './refuse';
import { itemRow } from './rules';
import type { Handlers } from './Session';

interface Found {
  itemid: number;
  itemNum?: number;
}

/** Kinds of pages with a wheel that payments turn, and with eggs; the hammers of the last ones come from payments. */
const WHEELS = [100_004, 100_006, 100_011, 100_013, 100_018];
const EGGS = [100_005, 100_007, 100_010, 1_000_070];
const HAMMERED = 100_012;
/** Finds of this quality are told to everybody. */
const RARE = 6;
/** The kind of hunts whose luck brings great rewards. */
const LUCKY = 5;
const MOST_FINDS = 300;
/** So many finds of a role stand in the records. */
const RECORDED = 20;

const wheelOf = (player: Player, activity: number) => (drawnOf(player).wheels[activity] ??= { prizes: [], turn: 1, draws: 0 });

function sendWheel(player: Player, activityId: number): void {
  const { earned, missing } = earnedBy(player);
  const { prizes, turn, draws } = wheelOf(player, activityId);
  player.send(4087, { activityId, alreadyExtractIndex: prizes, canDrawCount: earned - draws, extraRechargeCount: 100 * missing, turn });
}

function sendEggs(player: Player, activityId: number): void {
  const prizes = prizesOf(player, activityId).map(gainOf);
  const rewardList = (drawnOf(player).eggs[activityId] ?? []).map(({ eggPos, prize }) => ({ eggPos, item: prizes[prize]! }));
  const { showType } = player.zone.content.tables.activitys[activityId] as { showType: number };
  if (showType === HAMMERED) player.send(4291, { activityId, rewardList, allReward: prizes, surplusRmb: earnedBy(player).missing });
  else player.send(4134, { activityId, rewardList, allReward: prizes, count: rewardList.length });
}

/** How far the role is on every wheel and board. */
export function sendDraws(player: Player): void {
  const activities = Object.values(player.zone.content.tables.activitys) as { id: number; showType: number }[];
  for (const { id, showType } of activities) {
    if (WHEELS.includes(showType)) sendWheel(player, id);
    if (EGGS.includes(showType) || showType === HAMMERED) sendEggs(player, id);
    tellBoard(player, id);
  }
  player.send(4367, [{ type: 1, activityId: drawnOf(player).skips }]);
  sendFinds(player);
}

function sendFinds(player: Player): void {
  const item = drawnOf(player).finds.map(({ itemId, count, lid }) => ({ itemId, count, uniqueId: Long.createLongFromNumber(lid) }));
  player.send(11005, { warehouseType: 1, item: item.map(find => ({ ...find, bestAttBean: null, jiPinBean: null })) });
}

/** The first item that pays for so many draws. */
function payHunt(player: Player, activity: number, count: number): boolean {
  const { param2, param3 } = (player.zone.content.tables.activitys[activity] ?? {}) as { param2?: string; param3?: string };
  const counts = splitText(param3, '|').map(part => splitNum(part));
  const size = [1, 10, 100].indexOf(count);
  return size >= 0 && splitNum(param2, '|').some((item, at) => pay(player, `${item}#${counts[at]![size]}`));
}

/** Equal finds count together. */
function bestFirst({ zone }: Player, finds: readonly Gain[]): Gain[] {
  const sums = new Map<number, number>();
  for (const { itemId, count } of finds) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
  const quality = ({ itemId }: Gain) => itemRow(zone.content, itemId)[Item.quality] ?? 0;
  return [...sums].map(([itemId, count]) => ({ itemId, count })).sort((one, other) => quality(other) - quality(one));
}

/** Hunts. What is found goes to the warehouse. */
function hunt(player: Player, [activityId, count]: [number, number]): void {
  const drawn = drawnOf(player);
  const { activityType, param } = (player.zone.content.tables.activitys[activityId] ?? {}) as { activityType?: number; param?: string };
  const isLucky = activityType === LUCKY;
  const prizes = isLucky
    ? splitCosts(param).map(([itemid, itemNum]): Found => ({ itemid, itemNum }))
    : table<Found>(player, 'xunbaoAct', activityId);
  if (!prizes.length) return refuse(player, '这里已经没有宝物');
  if (drawn.finds.length + count > MOST_FINDS) return refuse(player, '寻宝仓库已满，请先取出宝物');
  if (!payHunt(player, activityId, count)) return;
  const item = Array.from({ length: count }, () => anyOf(prizes)!).map(({ itemid: itemId, itemNum = 1 }) => ({ itemId, count: itemNum }));
  const otherItem = isLucky ? tryLuck(player, activityId, count) : [];
  const found = [...item, ...otherItem].map(find => ({ ...find, lid: player.zone.characters.number() }));
  drawn.finds.push(...found);
  drawn.found = [...(drawn.found ?? []), ...found].slice(-RECORDED);
  drawn.hunts += count;
  const rare = item.find(({ itemId }) => itemRow(player.zone.content, itemId)[Item.quality]! >= RARE);
  if (rare) announce(player.zone, Announced.rareFind, player.character.name, rare.itemId);
  countDraws(player, activityId, count);
  sendFinds(player);
  tellBoard(player, activityId);
  sendHunts(player, activityId);
  sendRecords(player);
  player.send(11012, { huntCount: drawn.counts![activityId]!, item: bestFirst(player, item), activityId, count, otherItem });
}

/** Smashes an egg. */
function smash(player: Player, [activityId, eggPos]: [number, number]): void {
  needKind(player, activityId, [...EGGS, HAMMERED]);
  const prizes = prizesOf(player, activityId);
  const smashed = (drawnOf(player).eggs[activityId] ??= []);
  const left = prizes.map((_, at) => at).filter(at => smashed.every(({ prize }) => prize !== at));
  const prize = anyOf(left);
  const isOpen = (place: number) => smashed.some(egg => egg.eggPos === place);
  // Who smashes without choosing gets the first one that is whole.
  const place = eggPos || prizes.findIndex((_, at) => !isOpen(at + 1)) + 1;
  if (prize === undefined || isOpen(place)) return;
  if (!splitText(prizes[smashed.length]!.cost, '|').some(price => pay(player, price))) return;
  smashed.push({ eggPos: place, prize });
  const item = gainOf(prizes[prize]!);
  gain(player, item.itemId, item.count);
  countDraws(player, activityId, 1);
  const { showType } = player.zone.content.tables.activitys[activityId] as { showType: number };
  player.send(showType === HAMMERED ? 4290 : 4133, { activityId, eggPos: place, item, num: prize + 1 });
}

/** How often the player has hunted in an activity: its page shows what that has filled. */
function sendHunts(player: Player, activity: number): void {
  const huntCount = drawnOf(player).counts?.[activity] ?? 0;
  player.send(11026, { huntCount, todayCount: huntCount, summaryCount: drawnOf(player).hunts, specialList: [] });
}

/** Who found what, in the order of time. */
function sendRecords(player: Player): void {
  const found = player.zone.characters.everybody
    .flatMap(({ name, drawn }) => (drawn?.found ?? []).map(({ itemId, lid: id }) => ({ id, itemId, name })))
    .sort((one, other) => one.id - other.id);
  const record = found.filter(({ name }) => name === player.character.name);
  player.send(11007, { huntCount: drawnOf(player).hunts, records: found.slice(-50), record, equipHuntExtInfo: null });
}

export const drawHandlers: Handlers = {
  /** Draws from a wheel. */
  4088(player, [activity]: [number]) {
    needKind(player, activity, WHEELS);
    const wheel = wheelOf(player, activity);
    const prize = anyOf(prizesOf(player, activity).filter(({ index }) => !wheel.prizes.includes(index)));
    if (!prize) return;
    if (wheel.draws >= earnedBy(player).earned) return refuse(player, '没有可用的抽奖次数');
    const { itemId, count } = gainOf(prize);
    gain(player, itemId, count);
    wheel.prizes.push(prize.index);
    wheel.draws++;
    countDraws(player, activity, 1);
    sendWheel(player, activity);
  },
  /** Lays out the next set of prizes. */
  4299(player, [activity]: [number]) {
    needKind(player, activity, WHEELS);
    const wheel = wheelOf(player, activity);
    Object.assign(wheel, { prizes: [], turn: wheel.turn + 1 });
    sendWheel(player, activity);
  },
  /** Leaves out an animation, or shows it again. */
  4366(player, [type, activity]: [number, number]) {
    const drawn = drawnOf(player);
    drawn.skips = drawn.skips.includes(activity) ? drawn.skips.filter(id => id !== activity) : [...drawn.skips, activity];
    player.send(4367, [{ type, activityId: drawn.skips }]);
  },
  4132: smash,
  4289: smash,

  11004: sendFinds,
  /** Takes one find, or all that fit, into the bag. */
  11006(player, [, lid, , , all]: [number, number, number, number, number]) {
    const drawn = drawnOf(player);
    const { length } = drawn.finds;
    drawn.finds = drawn.finds.filter(({ lid: id, itemId, count }) => {
      const isMeant = all || id === lid;
      if (!isMeant || !fits(player, `${itemId}#${count}`)) return true;
      gain(player, itemId, count);
      return false;
    });
    if (length && drawn.finds.length === length) refuse(player, FULL);
    sendFinds(player);
  },
  11011: hunt,
  /** Hunts of the activities, and again from the window of the finds. */
  4281: hunt,
  4288: hunt,
  11013: (player, [activity]: [number]) => sendHunts(player, activity),
  11018: sendRecords,
  11034: sendRecords,
};

export const drawsMoments: Moments = { logsIn: sendDraws };
