import { splitNum, splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { counted } from './activity';
import { gain, pay } from './bag';
import { type Activity, type Board, type Boards, boardOf, needKind, tellBoard } from './boards';
import type { Character } from './Character';
import { DAY, MINUTE, midnightOf, mondayOf } from './calendar';
import type { Moments } from './moments';
import type { Player } from './Player';
import { latelyBought } from './packs';
import { anyOf, gainsOf, random, table } from './prizes';
import { closeRound, contenders, type Earned } from './rankings';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

const Kind = { stars: 30_008, koi: 35_022 } as const;
const STARS = 9;
/** So many lots of a day win, and the row of the pack that brings some. */
const QUOTA = 5;
const PACK = 9;
/** Stands among the rounds of the zone: the star that was drawn last. */
const LUCKY = '本期幸运星';

interface Row {
  type: number;
  id: number;
  goalsid: number;
  reward2: string;
  rechargeid?: number;
  time?: number;
}

const activitiesOf = (zone: Zone, kind: number) =>
  (Object.values(zone.content.tables.activitys) as Activity[]).filter(({ showType }) => showType === kind);
const koiRows = (player: Player, activity: number) => table<Row>(player, 'brocadedcarp', activity);

/** The board of a lottery. Lots of yesterday or of last week are worth nothing any more. */
function lotteryOf(player: Player, activity: number, since: number): Board {
  const board = boardOf(player, activity, Kind.koi, Kind.stars);
  if (board.lots?.since !== since) Object.assign(board, { lots: { since }, taken: [], bought: {}, income: 0 });
  return board;
}
const ticketsOf = ({ taken, bought }: Board) => 5 * taken.length + 10 * (bought[PACK] ?? 0);

/** How long before midnight the star is drawn, and how long after midnight the koi. */
const starsAhead = ({ param }: Activity): number => DAY - 60 * MINUTE * Number(splitText(String(param), '|')[2]);
const koiAfter = ({ param }: Activity): number => MINUTE * splitNum(param)[1]!;

export const koiBoards: Boards = {
  /** Who buys all has the great prize at once. */
  [Kind.stars](player, activityId, _, activity) {
    const { now, characters } = player.zone;
    const board = lotteryOf(player, activityId, mondayOf(now));
    const { taken } = board;
    const count = latelyBought(player, activityId);
    while (taken.length < Math.min(STARS, count)) taken.push(anyOf([1, 2, 3, 4, 5, 6, 7, 8, 9].filter(star => !taken.includes(star)))!);
    if (count >= STARS && !board.income) {
      board.income = 1;
      for (const { itemId, count: many } of gainsOf(greatPrize(activity))) gain(player, itemId, many);
    }
    const isDrawn = mondayOf(now + starsAhead(activity)) > mondayOf(now);
    player.send(4199, { activityId, count, luckStar: isDrawn ? (characters.rounds[LUCKY] ?? 0) : 0, activeStar: taken });
  },
  [Kind.koi]: sendKoi,
};
const greatPrize = ({ param }: Activity): string => splitText(String(param), '|')[1]!;

function sendKoi(player: Player, activityId: number): void {
  const { midnight, characters } = player.zone;
  const own = lotteryOf(player, activityId, midnight);
  const number = Long.createLongFromNumber;
  const goals = koiRows(player, activityId).filter(({ type }) => type === 1);
  const goalBean = goals.map(({ id, goalsid: goal }) => {
    const { now, needed } = counted(player, goal, activityId);
    const rewardState = own.taken.includes(id) ? 2 : Number(now >= needed);
    return { goalType: 1, goal, rewardState, leftCount: 0, now: number(now), total: number(needed) };
  });
  const boards = characters.everybody.flatMap(({ drawn }) => drawn?.boards?.[activityId] ?? []);
  const count = boards.reduce((sum, board) => sum + (board.lots?.since === midnight ? ticketsOf(board) : 0), 0);
  const rechargeList = [{ cfgId: PACK, count: own.bought[PACK] ?? 0 }];
  player.send(4302, { activityId, goalBean, rechargeList, score: ticketsOf(own), quota: QUOTA, count });
}

/** Buys lots of the koi. False when the payment stands for none, or can't be made. */
export function buyLots(player: Player, recharge: number, cost: string): boolean {
  const { now, midnight } = player.zone;
  for (const activity of activitiesOf(player.zone, Kind.koi)) {
    const row = koiRows(player, activity.id).find(({ rechargeid }) => rechargeid === recharge);
    if (!row) continue;
    const { bought } = lotteryOf(player, activity.id, midnight);
    const count = bought[PACK] ?? 0;
    const isOver = now >= midnight + koiAfter(activity);
    if (isOver || count >= (row.time ?? 1)) refuse(player, isOver ? '本轮已结束，明日再来' : '今日已售罄');
    else if (pay(player, cost)) {
      bought[PACK] = count + 1;
      for (const { itemId, count: many } of gainsOf(row.reward2)) gain(player, itemId, many);
      tellBoard(player, activity.id);
      return true;
    }
  }
  return false;
}

interface Lots {
  character: Character;
  board: Board;
}
/** Whose lots of a lottery wait for the draw; from now on they have been in it. */
function lotsFor(zone: Zone, activity: number): Lots[] {
  return contenders(zone).flatMap(character => {
    const board = character.drawn?.boards?.[activity];
    if (!board?.lots || board.lots.isDrawn) return [];
    board.lots.isDrawn = true;
    return [{ character, board }];
  });
}

/** The more lots somebody has, the more likely he is to win. Nobody wins twice in an evening. */
function winnersOf(lots: readonly Lots[]): Lots[] {
  const left = lots.filter(({ board }) => ticketsOf(board) > 0);
  const winners: Lots[] = [];
  while (left.length && winners.length < QUOTA) {
    let ticket = random(left.reduce((sum, { board }) => sum + ticketsOf(board), 0));
    const at = left.findIndex(({ board }) => (ticket -= ticketsOf(board)) < 0);
    winners.push(...left.splice(at, 1));
  }
  return winners;
}

/** Each evening some win the koi, and on Sunday whoever holds the star that is drawn. */
function drawLots(zone: Zone): void {
  for (const activity of activitiesOf(zone, Kind.koi))
    closeRound(zone, `${activity.name}奖励`, midnightOf(zone.now - koiAfter(activity)), () => {
      const rows = Object.values(zone.content.tables.brocadedcarp![activity.id]!) as unknown as Row[];
      const goods = rows.find(({ type }) => type === 3)!.reward2;
      return winnersOf(lotsFor(zone, activity.id)).map(({ character, board }): Earned => {
        board.won.push({ itemId: gainsOf(goods)[0]!.itemId, time: Math.floor(zone.now / 1000) });
        return { character, words: '你是今晚的锦鲤！', goods };
      });
    });
  for (const activity of activitiesOf(zone, Kind.stars))
    closeRound(zone, `${activity.name}奖励`, mondayOf(zone.now + starsAhead(activity)), () => {
      const star = 1 + random(STARS);
      zone.characters.rounds[LUCKY] = star;
      const lucky = lotsFor(zone, activity.id).filter(({ board }) => !board.income && board.taken.includes(star));
      return lucky.map(({ character }): Earned => ({ character, words: '本期的幸运星由你点亮！', goods: greatPrize(activity) }));
    });
}

export const koiHandlers: Handlers = {
  /** Takes the reward of a task of the koi, which also brings lots. */
  4301(player, [activity, id]: [number, number]) {
    needKind(player, activity, [Kind.koi]);
    const { taken } = lotteryOf(player, activity, player.zone.midnight);
    const row = koiRows(player, activity).find(one => one.type === 1 && one.id === id);
    if (!row || taken.includes(id)) return;
    const { now, needed } = counted(player, row.goalsid, activity);
    if (now < needed) return;
    taken.push(id);
    for (const { itemId, count } of gainsOf(row.reward2)) gain(player, itemId, count);
    tellBoard(player, activity);
  },
  /** Winners of the koi. */
  4303(player, [activityId]: [number]) {
    const roleBean = player.zone.characters.everybody.flatMap(({ id: rid, name, drawn }) =>
      (drawn?.boards?.[activityId]?.won ?? []).map(({ time }) => ({ sid: 1, name, rid, time })),
    );
    player.send(4303, { activityId, roleBean });
  },
};

export const koiMoments: Moments = { goesOn: drawLots };
