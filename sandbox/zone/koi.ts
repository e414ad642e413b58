import { splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { counted } from './activity';
import { gain, pay } from './bag';
import { type Activity, type Board, type Boards, boardOf, tellBoard } from './boards';
import type { Player } from './Player';
import { purchasesOf } from './packs';
import { anyOf, gainsOf, table } from './prizes';
import type { Handlers } from './Session';

const KOI = 35_022;

export const koiBoards: Boards = {
  /** Who buys all has the great prize at once. */
  30008(player, activityId, board, { param }) {
    const { taken } = board;
    const count = purchasesOf(player, activityId);
    while (taken.length < Math.min(9, count)) taken.push(anyOf([1, 2, 3, 4, 5, 6, 7, 8, 9].filter(star => !taken.includes(star)))!);
    if (count >= 9 && !board.income) {
      board.income = 1;
      for (const { itemId, count: many } of gainsOf(splitText(String(param), '|')[1])) gain(player, itemId, many);
    }
    player.send(4199, { activityId, count, luckStar: 0, activeStar: taken });
  },
  35022: sendKoi,
};

const koiRows = (player: Player, activity: number) =>
  table<{ type: number; id: number; goalsid: number; reward2: string; rechargeid?: number; time?: number }>(
    player,
    'brocadedcarp',
    activity,
  );

function sendKoi(player: Player, activityId: number): void {
  const { taken, bought } = boardOf(player, activityId);
  const number = Long.createLongFromNumber;
  const goals = koiRows(player, activityId).filter(({ type }) => type === 1);
  const goalBean = goals.map(({ id, goalsid: goal }) => {
    const { now, needed } = counted(player, goal, activityId);
    const rewardState = taken.includes(id) ? 2 : Number(now >= needed);
    return { goalType: 1, goal, rewardState, leftCount: 0, now: number(now), total: number(needed) };
  });
  const ticketsOf = (board: Board | undefined) => 5 * (board?.taken.length ?? 0) + 10 * (board?.bought[9] ?? 0);
  const count = player.zone.characters.everybody.reduce((sum, { drawn }) => sum + ticketsOf(drawn?.boards?.[activityId]), 0);
  const score = ticketsOf(boardOf(player, activityId));
  player.send(4302, { activityId, goalBean, rechargeList: [{ cfgId: 9, count: bought[9] ?? 0 }], score, quota: 5, count });
}

/** Buys lots of the koi. False when the payment stands for none, or can't be made. */
export function buyLots(player: Player, recharge: number, cost: string): boolean {
  const activities = Object.values(player.zone.content.tables.activitys) as Activity[];
  for (const { id, showType } of activities) {
    const row = showType === KOI && koiRows(player, id).find(({ rechargeid }) => rechargeid === recharge);
    if (!row || !pay(player, cost)) continue;
    const { bought } = boardOf(player, id);
    bought[9] = (bought[9] ?? 0) + 1;
    for (const { itemId, count } of gainsOf(row.reward2)) gain(player, itemId, count);
    tellBoard(player, id);
    return true;
  }
  return false;
}

export const koiHandlers: Handlers = {
  /** Takes the reward of a task of the koi, which also brings lots. */
  4301(player, [activity, id]: [number, number]) {
    const { taken } = boardOf(player, activity);
    const row = koiRows(player, activity).find(one => one.type === 1 && one.id === id);
    if (!row || taken.includes(id)) return;
    const { now, needed } = counted(player, row.goalsid, activity);
    if (now < needed) return;
    taken.push(id);
    for (const { itemId, count } of gainsOf(row.reward2)) gain(player, itemId, count);
    tellBoard(player, activity);
  },
  /** Winners of the koi: the first lots are drawn tonight. */
  4303: (player, [activityId]: [number]) => player.send(4303, { activityId, roleBean: [] }),
};
