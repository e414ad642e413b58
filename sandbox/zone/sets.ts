import { splitCosts, splitNum } from '../../src/config/split';
import { deedsOf } from './activity';
import { pay } from './bag';
import { activityOf, type Boards, boardOf, seconds, tellBoard, win } from './boards';
import type { Player } from './Player';
import { anyOf, gainOf, type Prize, prizesOf } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** Kinds of sets: two draws a day, the first one free, cards, capsules with a chosen prize, and tickets. */
const DAILY = 406;
const CHEAPER = 100_019;
const CARDS = 30_003;
const CAPSULES = 35_009;
const TICKETS = 36_000;
const FREE_AGAIN = 6 * 3600;
/** The settings that name the cards, the best ones first; one of these is sure with each so many draws. */
const BOOKS = [135_332, 135_331, 135_330, 135_329] as const;
const SURE = 10;

/** Sets of prizes: each is drawn once, until all are. */
export const setBoards: Boards = {
  [DAILY]: (player, activity, { today, turn, taken }) => player.send(4351, { activity, count: today, turn, list: taken }),
  [CARDS]: (player, activityId, { points, free }) => player.send(4189, { activityId, count: points, time: free }),
  [CAPSULES](player, activityId, { taken, chosen, bought }, { param }) {
    const itemCount = splitCosts(param).map(([itemId, most]) => ({ itemId, count: most - (bought[itemId] ?? 0) }));
    player.send(4209, { activityId, rewards: taken, selectItem: chosen[0]?.[0] ?? 0, itemCount });
  },
  [TICKETS]: (player, activityId, { turn, taken }) => player.send(4273, { activityId, turn, turnList: taken }),
  [CHEAPER]: (player, activity, { today, taken }) => player.send(4354, { activity, count: today, list: taken }),
};

/** The next prize of a set; once all were drawn the set begins anew. */
function nextPrize(player: Player, activity: number): Prize {
  const board = boardOf(player, activity);
  const prizes = prizesOf(player, activity);
  if (board.taken.length >= prizes.length) board.taken = [];
  const prize = anyOf(prizes.filter(({ index }) => !board.taken.includes(index)))!;
  board.taken.push(prize.index);
  return prize;
}

/** Draws one of the prizes that are left, and shows it. */
function drawFrom(player: Player, activity: number): void {
  const board = boardOf(player, activity);
  const item = gainOf(nextPrize(player, activity));
  board.today++;
  win(player, activity, [item]);
  player.send(4352, [item]);
  tellBoard(player, activity);
}

export const setHandlers: Handlers = {
  /** Draws cards: now and then one is free. */
  4188(player, [activityId, count]: [number, number]) {
    if (activityOf(player, activityId)?.showType !== CARDS || ![1, 10].includes(count)) return;
    const board = boardOf(player, activityId);
    const isFree = count === 1 && board.free <= seconds(player);
    const cost = splitCosts(activityOf(player, activityId)?.param).map(([itemId, each]) => `${itemId}#${each * count}`);
    if (!isFree && !pay(player, cost.join('&'))) return;
    if (isFree) board.free = seconds(player) + FREE_AGAIN;
    const { global } = player.zone.content.tables;
    const [best, ...others] = BOOKS.map(row => splitNum((global[row] as { value: string }).value.split('|')[0]));
    const all = [best!, ...others].flat();
    const reward = Array.from({ length: count }, (_, at) => {
      const isSure = (board.points + at + 1) % SURE === 0;
      return { cfgId: anyOf(isSure ? best! : all)!, count: 1, debrisId: 0, debris: 0 };
    });
    board.points = (board.points + count) % SURE;
    win(
      player,
      activityId,
      reward.map(({ cfgId: itemId }) => ({ itemId, count: 1 })),
    );
    player.send(4190, { activityId, reward });
    tellBoard(player, activityId);
  },
  /** Turns out a capsule: one place holds the prize that the role has chosen. */
  4210(player, [activity]: [number]) {
    const board = boardOf(player, activity, CAPSULES);
    const prizes = prizesOf(player, activity);
    const wish = board.chosen[0]?.[0];
    const left = prizes.filter(({ index }) => !board.taken.includes(index) && (index !== 1 || wish));
    const prize = anyOf(left);
    if (!prize) return refuse(player, wish ? '奖池已经抽完' : '请先选择大奖');
    if (!pay(player, prizes[board.taken.length]?.cost)) return;
    board.taken.push(prize.index);
    const item = prize.index === 1 ? { itemId: wish!, count: 1 } : gainOf(prize);
    if (prize.index === 1) board.bought[wish!] = (board.bought[wish!] ?? 0) + 1;
    win(player, activity, [item]);
    tellBoard(player, activity);
    player.send(4212, [item]);
  },
  4211(player, [activity, itemId]: [number, number]) {
    const board = boardOf(player, activity, CAPSULES);
    if (board.taken.includes(1) || !splitCosts(activityOf(player, activity)?.param).some(([id]) => id === itemId)) return;
    board.chosen[0] = [itemId];
    tellBoard(player, activity);
  },
  /** Draws with a ticket from the present set. */
  4274(player, [activity]: [number]) {
    const board = boardOf(player, activity, TICKETS);
    const left = prizesOf(player, activity).filter(({ index, turn }) => turn === board.turn && !board.taken.includes(index));
    const prize = anyOf(left);
    if (!prize) return refuse(player, '奖池已经抽完');
    if (!pay(player, `${activityOf(player, activity)?.param}#1`)) return;
    board.taken.push(prize.index);
    win(player, activity, [gainOf(prize)]);
    tellBoard(player, activity);
  },
  /** Who has won what. Once everything was seen the next set is laid out. */
  4278(player, [activityId]: [number]) {
    const found = player.zone.characters.everybody.flatMap(({ name, drawn }) =>
      (drawn?.boards?.[activityId]?.won ?? []).slice(-10).map(one => ({ ...one, name })),
    );
    player.send(4277, { activityId, RecordList: found.sort((one, other) => one.time - other.time).slice(-30) });
    const board = boardOf(player, activityId);
    const sets = prizesOf(player, activityId);
    const isOver = sets.every(({ index, turn }) => turn !== board.turn || board.taken.includes(index));
    if (!isOver || !sets.some(({ turn }) => turn === board.turn + 1)) return;
    Object.assign(board, { turn: board.turn + 1, taken: [] });
    tellBoard(player, activityId);
  },
  /** The two draws of a day. */
  4350(player, [activity]: [number]) {
    const board = boardOf(player, activity, DAILY);
    const { yuanToday = 0 } = deedsOf(player);
    if (!(yuanToday > 0 && !board.today) && !(yuanToday >= 100 && board.today < 2)) return refuse(player, '不满足抽奖条件');
    drawFrom(player, activity);
  },
  4353(player, [activity]: [number]) {
    const board = boardOf(player, activity, CHEAPER);
    if (!board.today || pay(player, prizesOf(player, activity)[board.taken.length]?.cost)) drawFrom(player, activity);
  },
};
