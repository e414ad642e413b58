import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { counted, deedsOf } from './activity';
import { gain, pay } from './bag';
import { activityOf, type Boards, boardOf, tellBoard } from './boards';
import { DAY } from './calendar';
import { sendFirstPieces } from './firstPieces';
import type { Player } from './Player';
import { anyOf, inBox, table } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** A floor of the celebration; some are paid for. */
interface Floor {
  id: number;
  rewards: string;
  rechargeid?: number;
}
interface Option {
  id: number;
  activityid: number;
  money: number;
  rewards: string;
}
/** A goal (1) or a number of points (2) of the tree. */
interface Lamp {
  id: number;
  goals: number;
  rewards: string;
}
/** A piece that the zone takes back, or rewards who finds it first. */
interface Wanted {
  id: number;
  activityId: number;
  count: number;
  showId: number;
  reward: string;
}

const YUANBAO = 20;
/** What the pot gathers for each yuan, and which sum lifts by a floor. */
const GATHERED = 10;
const FLOOR = 30;
const LAMP_POINTS = 40;
const BOXES = 201_001;
const BOX_LIMITS = 201_002;
const TWO_BOXES = 20_004;
const CELEBRATION = 35_028;
const LIFELONG = 35_018;
const FIRST_FINDS = 419;
const RECYCLED = [418, 420];

const rows = <Row>(player: Player, name: string): Row[] => Object.values(player.zone.content.tables[name] ?? {}) as Row[];
const give = (player: Player, items: string | undefined): void => {
  for (const [itemId, count] of splitCosts(items)) gain(player, itemId, count);
};
const ofKind = (player: Player, kind: number): number =>
  rows<{ id: number; showType: number }>(player, 'activitys').find(({ showType }) => showType === kind)?.id ?? 0;
/** The boxes of today are counted by day and box. */
const boxKey = (player: Player, box: number): number => 10 * Math.round(player.zone.midnight / DAY) + box;

const lamps = (player: Player, activity: number, kind: 1 | 2): Lamp[] =>
  Object.values(table<Record<number, Lamp>>(player, 'doublegoals', activity)[kind - 1] ?? {});
const isReached = (player: Player, activity: number, { goals }: Lamp): boolean => {
  const { now, needed } = counted(player, goals, activity);
  return now >= needed;
};

const wantedOf = (player: Player, activity: number): Wanted[] =>
  rows<Wanted>(player, 'huishouQuanFu').filter(({ activityId }) => activityId === activity);
/** How often a piece was handed in by anybody. */
const timesOf = ({ zone }: Player, { id, activityId }: Wanted): number =>
  zone.characters.everybody.reduce((sum, { drawn }) => sum + (drawn?.boards?.[activityId]?.bought[id] ?? 0), 0);
const holds = ({ character: { bag, worn } }: Player, itemId: number): boolean =>
  [...bag, ...Object.values(worn)].some(stack => stack.itemId === itemId);

/** Pieces whose first finders are rewarded. */
export const firstFinds = (player: Player) => {
  const activity = ofKind(player, FIRST_FINDS);
  const { taken } = boardOf(player, activity);
  return wantedOf(player, activity).map(row => {
    const status = taken.includes(row.id) ? 2 : Number(holds(player, row.showId));
    return { recycleCfgId: row.id, times: timesOf(player, row), status };
  });
};
/** The client keeps what is taken back on all pages in one list, and so the log. */
function sendRecycled(player: Player): void {
  const pages = RECYCLED.map(kind => ofKind(player, kind));
  const wanted = pages.flatMap(activity => wantedOf(player, activity));
  player.send(
    4064,
    wanted.map(row => ({ recycleCfgId: row.id, times: timesOf(player, row) })),
  );
  const log = player.zone.characters.everybody.flatMap(({ name, drawn }) =>
    pages
      .flatMap(activity => drawn?.boards?.[activity]?.won ?? [])
      .map(({ itemId: cfgId, time }) => ({ name, cfgId, time: Long.createLongFromNumber(1000 * time) })),
  );
  player.send(4072, log.slice(-30));
}

/** Tells what payments and deeds have saved up, by the kind of the page. */
export const savedBoards: Boards = {
  419: player => sendFirstPieces(player), // not there yet while this file is read
  418: sendRecycled,
  420: sendRecycled,
  718: (player, activityId, { bought }) => player.send(4257, { activityId, racharge: deedsOf(player).yuan ?? 0, count: bought[0] ?? 0 }),
  [TWO_BOXES]: (player, _, { bought }) =>
    player.send(
      4208,
      [0, 1].map(type => ({ type, count: bought[boxKey(player, type)] ?? 0 })),
    ),
  [LIFELONG](player, activityId, { bought, taken }) {
    const goals = table<{ goal: number }>(player, 'activitygoals', activityId);
    const goalList = goals.map(({ goal: goalId }) => {
      const { now, needed } = counted(player, goalId, activityId);
      const claimed = taken.filter(id => id === goalId).length;
      return { goalId, state: now < needed ? 0 : 1 + claimed, now };
    });
    player.send(4271, { activityId, isBuy: Boolean(bought[0]), hasGift: Boolean(bought[1]), goalList });
  },
  /** They roam a map that is open to all: nobody uses them up. */
  35027(player, activityId) {
    const lords = rows<{ id: number; param?: number }>(player, 'duplicate').filter(({ param }) => param === activityId);
    const duplicateInfo = lords.map(({ id: duplicateId }) => ({ duplicateId, count: 1 }));
    player.send(4321, { activityId, rechargeMoney: deedsOf(player).yuanToday ?? 0, duplicateInfo });
  },
  [CELEBRATION](player, activityId, { taken }) {
    const floors = table<Floor>(player, 'activitymilin', activityId);
    const level = Math.min(floors.length, 1 + Math.floor((deedsOf(player).yuan ?? 0) / FLOOR));
    player.send(4324, { activityId, level, hasReward: taken, rechargeList: [] });
  },
  35029(player, activityId, { bought }) {
    const chooseInfo = Object.entries(bought).map(([group, cfgId]) => ({ group: Number(group), cfgId }));
    player.send(4322, { activityId, rechargeMoney: deedsOf(player).yuan ?? 0, chooseInfo });
  },
  35032(player, activityId, { taken, points: score }) {
    const number = Long.createLongFromNumber;
    const goalList = lamps(player, activityId, 1).map(({ id, goals: goal }) => {
      const { now, needed } = counted(player, goal, activityId);
      const rewardState = taken.includes(id) ? 2 : Number(now >= needed);
      return { goal, goalType: 1, leftCount: 0, rewardState, now: number(now), total: number(needed) };
    });
    player.send(4361, { activityId, goalList, score, scoreReward: taken });
  },
  100020(player, activityId, { income }) {
    const { yuan = 0, yuanToday = 0 } = deedsOf(player);
    player.send(4364, { activityId, money: GATHERED * yuan - income, dayMoney: GATHERED * yuanToday });
  },
};

/** Climbs to a floor, where that costs nothing or is paid: they are taken one after the other. */
function climb(player: Player, id: number, cost = ''): boolean {
  const activity = ofKind(player, CELEBRATION);
  const floors = table<Floor>(player, 'activitymilin', activity);
  const { taken } = boardOf(player, activity);
  const level = 1 + Math.floor((deedsOf(player).yuan ?? 0) / FLOOR);
  const floor = floors[taken.length];
  if (floor?.id !== id || taken.length >= level || !pay(player, cost)) return false;
  taken.push(id);
  give(player, floor.rewards);
  tellBoard(player, activity);
  return true;
}

/** Buys a floor of the celebration, or the card for life. False when the payment stands for neither, or can't be made. */
export function buySaving(player: Player, recharge: number, cost: string): boolean {
  const floor = table<Floor>(player, 'activitymilin', ofKind(player, CELEBRATION)).find(({ rechargeid }) => rechargeid === recharge);
  if (floor) return climb(player, floor.id, cost);
  const card = ofKind(player, LIFELONG);
  const [price, once] = splitNum(activityOf(player, card)?.param);
  const { bought } = boardOf(player, card);
  if (price !== recharge || bought[0] || !pay(player, cost)) return false;
  bought[0] = 1;
  for (const { itemId, count } of inBox(player, once)) gain(player, itemId, count);
  tellBoard(player, card);
  return true;
}

/** Hands in a piece, or is rewarded for having found it before others. */
export function handIn(player: Player, id: number): void {
  const row = rows<Wanted>(player, 'huishouQuanFu').find(one => one.id === id);
  if (!row) return;
  const board = boardOf(player, row.activityId);
  const isFind = activityOf(player, row.activityId)?.showType === FIRST_FINDS;
  if (timesOf(player, row) >= row.count) return refuse(player, '已经没有名额了');
  if (!holds(player, row.showId)) return refuse(player, '还没有找到这件装备');
  if (isFind ? board.taken.includes(id) : !pay(player, `${row.showId}#1`)) return;
  if (isFind) board.taken.push(id);
  board.bought[id] = (board.bought[id] ?? 0) + 1;
  board.won.push({ itemId: id, time: Math.floor(player.zone.now / 1000) });
  give(player, row.reward);
  tellBoard(player, row.activityId);
}

export const savingHandlers: Handlers = {
  4154(player) {
    const activity = ofKind(player, FIRST_FINDS);
    const { taken } = boardOf(player, activity);
    for (const { id, showId } of wantedOf(player, activity)) if (!taken.includes(id) && holds(player, showId)) handIn(player, id);
  },
  /** Opens one of the two boxes, so many times a day. */
  4206(player, [, box]: [number, number]) {
    const value = (row: number) => (player.zone.content.tables.global[row] as { value: string } | undefined)?.value;
    const [itemId, count, , prizes] = splitNum(splitText(value(BOXES), '|')[box]);
    const { bought } = boardOf(player, ofKind(player, TWO_BOXES));
    const key = boxKey(player, box);
    if ((bought[key] ?? 0) >= (splitNum(value(BOX_LIMITS))[box] ?? 0)) return refuse(player, '今日次数不足');
    if (!itemId || !pay(player, `${itemId}#${count}`)) return;
    bought[key] = (bought[key] ?? 0) + 1;
    const prize = anyOf(inBox(player, prizes))!;
    gain(player, prize.itemId, prize.count);
    tellBoard(player, ofKind(player, TWO_BOXES));
    player.send(4207, [prize]);
  },
  /** Buys the pack that payments have earned. */
  4258(player, [activity]: [number]) {
    const { param, param2 } = activityOf(player, activity) ?? {};
    const [step, price, given, , pack] = splitText(String(param), '|');
    const { bought } = boardOf(player, activity);
    const chances = Math.min(Math.floor((deedsOf(player).yuan ?? 0) / Number(step)), Number(param2));
    if (chances <= (bought[0] ?? 0)) return refuse(player, '剩余购买次数不足');
    if (!pay(player, price)) return;
    bought[0] = (bought[0] ?? 0) + 1;
    give(player, given);
    give(player, pack);
    tellBoard(player, activity);
  },
  /** The gift of the card for life, and its goals: the free reward first, then that of the card. */
  4272(player, [activity]: [number]) {
    const { bought } = boardOf(player, activity);
    if (!bought[0] || bought[1]) return;
    bought[1] = 1;
    for (const { itemId, count } of inBox(player, splitNum(activityOf(player, activity)?.param)[2])) gain(player, itemId, count);
    tellBoard(player, activity);
  },
  4371(player, [activity, goal]: [number, number]) {
    const { bought, taken } = boardOf(player, activity);
    const row = table<{ goal: number; freereward?: string; payreward?: string }>(player, 'actlifetime', activity).find(
      one => one.goal === goal,
    );
    const { now, needed } = row ? counted(player, goal, activity) : { now: 0, needed: 1 };
    const claimed = taken.filter(id => id === goal).length;
    if (!row || now < needed || claimed > 1 || (claimed && !bought[0])) return;
    taken.push(goal);
    give(player, claimed ? row.payreward : row.freereward);
    tellBoard(player, activity);
  },
  /** Chooses the reward of a sum. */
  4323(player, [id]: [number]) {
    const sums = rows<Record<number, Record<number, Option>>>(player, 'activityRechange').flatMap(all => Object.values(all));
    const option = sums.flatMap(options => Object.values(options)).find(one => one.id === id);
    if (!option) return;
    const { bought } = boardOf(player, option.activityid);
    if ((deedsOf(player).yuan ?? 0) < option.money || bought[option.money]) return refuse(player, '充值还未达到');
    bought[option.money] = id;
    give(player, option.rewards);
    tellBoard(player, option.activityid);
  },
  4325(player, [id]: [number]) {
    const floor = table<Floor>(player, 'activitymilin', ofKind(player, CELEBRATION)).find(one => one.id === id);
    if (!floor?.rechargeid) climb(player, id);
  },
  /** Takes what a goal of the tree gives, which brings points, or what lies on a lamp. */
  4362(player, [activity, id]: [number, number]) {
    const board = boardOf(player, activity);
    const task = lamps(player, activity, 1).find(one => one.id === id);
    const lamp = lamps(player, activity, 2).find(one => one.id === id);
    if (board.taken.includes(id) || !(task ? isReached(player, activity, task) : lamp && board.points >= lamp.goals)) return;
    board.taken.push(id);
    if (task) board.points += LAMP_POINTS;
    give(player, (task ?? lamp)!.rewards);
    tellBoard(player, activity);
  },
  /** Empties the pot. */
  4363(player, [activity]: [number]) {
    const board = boardOf(player, activity);
    const money = GATHERED * (deedsOf(player).yuan ?? 0) - board.income;
    if (money <= 0) return refuse(player, '盆中空空');
    board.income += money;
    gain(player, YUANBAO, money);
    tellBoard(player, activity);
  },
  4365: (player, [activity]: [number]) => tellBoard(player, activity),
};
