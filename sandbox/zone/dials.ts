import { splitNum } from '../../src/config/split';
import { pay } from './bag';
import { type Activity, activityOf, type Boards, boardOf, needKind, tellBoard, win } from './boards';
import type { Player } from './Player';
import { anyOf, drawnOf, earnedBy, gainOf, inBox, prizesOf, random } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

const TALISMAN = 2;
/** What a wheel of currency can pay. */
const INCOMES = [8, 18, 28, 38, 58, 88, 128, 188];
/** Dials that turn for what was bought: 720 multiplies it, 30011 turns at once, the other one when the role likes. */
const PAID = [720, 2002, 30_011];
const CURRENCY = 45;
const TABLE = 100_006;

export const dialBoards: Boards = {
  720: sendTiers,
  [CURRENCY](player, activityId, { today, income, taken }) {
    const { earned, missing } = earnedBy(player);
    const wheelNum = earned - (drawnOf(player).counts?.[activityId] ?? 0);
    player.send(4029, { activityId, extraRechargeCount: 100 * missing, wheelNum, income, cost: 0, index: today ? taken[0]! : 0 });
  },
  2002(player, activityId, { bought, today }) {
    const totalCount = bought[0] ?? 0;
    player.send(4155, { activityId, buyCount: totalCount, turnCount: totalCount - (bought[1] ?? 0), totalCount, turnId: today, turn: 1 });
  },
  30011: (player, activityId, { bought }) => player.send(4204, { activityId, buyCount: bought[0] ?? 0, turnId: 1 }),
  [TABLE]: (player, activityId) =>
    player.send(4152, {
      activityId,
      beans: prizesOf(player, activityId).map(prize => {
        const { itemId, count: itemCount } = gainOf(prize);
        return { index: prize.index, itemId, itemCount };
      }),
    }),
};

function sendTiers(player: Player, activityId: number): void {
  const { bought, taken } = boardOf(player, activityId);
  const tiers = splitNum(activityOf(player, activityId)?.param);
  const beans = tiers.map((_, at) => {
    const num = at + 1;
    return {
      num,
      display: Number(!at || taken.includes(at)),
      count: Number(!!bought[num] && !taken.includes(num)),
      isPaid: bought[num] ?? 0,
    };
  });
  player.send(4267, { activityId, beans });
}

/** Buys a turn. False when the payment stands for none, or can't be made. */
export function buyTurn(player: Player, recharge: number, cost: string): boolean {
  const activities = Object.values(player.zone.content.tables.activitys) as Activity[];
  const activity = activities.find(({ showType, param }) => PAID.includes(showType) && splitNum(param).includes(recharge));
  if (!activity || !pay(player, cost)) return false;
  const { id, showType, param } = activity;
  const { bought } = boardOf(player, id);
  if (showType === 720) bought[splitNum(param).indexOf(recharge) + 1] = 1;
  else bought[0] = (bought[0] ?? 0) + 1;
  if (showType === 2002) bought[1] = (bought[1] ?? 0) + 1;
  if (showType === 30_011) spin(player, id);
  tellBoard(player, id);
  return true;
}

/** A dial turns to one of the prizes in its box. */
function spin(player: Player, activityId: number): void {
  const { showType, param } = activityOf(player, activityId)!;
  const prizes = inBox(player, splitNum(param)[0]);
  const index = random(prizes.length);
  const items = [prizes[index]!];
  win(player, activityId, items);
  player.send(showType === 2002 ? 4157 : 4205, { activityId, index, items });
}

export const dialHandlers: Handlers = {
  /** Turns the wheel that pays in currency. */
  4030(player, [activity]: [number]) {
    const board = boardOf(player, activity, CURRENCY);
    if (earnedBy(player).earned <= (drawnOf(player).counts?.[activity] ?? 0)) return refuse(player, '抽奖次数不足');
    const slot = random(INCOMES.length) + 1;
    const count = INCOMES[slot - 1]!;
    Object.assign(board, { taken: [slot], income: board.income + count, today: board.today + 1 });
    win(player, activity, [{ itemId: TALISMAN, count }]);
    tellBoard(player, activity);
  },
  /** Turns the table whose prizes stay. */
  4150(player, [activityId]: [number]) {
    needKind(player, activityId, [TABLE]);
    if (!pay(player, String(activityOf(player, activityId)?.param))) return;
    const prize = anyOf(prizesOf(player, activityId))!;
    const item = gainOf(prize);
    win(player, activityId, [item]);
    player.send(4151, { activityId, bean: { index: prize.index, itemId: item.itemId, itemCount: item.count } });
  },
  /** Uses a turn of the dial that was bought. */
  4156(player, [activity]: [number]) {
    const { bought } = boardOf(player, activity);
    if (!bought[1]) return refuse(player, '抽奖次数不足');
    bought[1]--;
    spin(player, activity);
    tellBoard(player, activity);
  },
  /** Turns the wheel that multiplies what a step has brought. */
  4266(player, [activityId, num]: [number, number]) {
    const board = boardOf(player, activityId);
    if (!board.bought[num] || board.taken.includes(num)) return refuse(player, '抽奖次数不足');
    const rows = (player.zone.content.tables.activityCrtgift![activityId] as Record<number, { box: number; multiple: number }[]>)[num]!;
    const index = random(rows.length);
    const { box, multiple } = rows[index]!;
    board.taken.push(num);
    win(
      player,
      activityId,
      inBox(player, box).map(({ itemId, count }) => ({ itemId, count: count * multiple })),
      1,
    );
    player.send(4268, { activityId, num, index });
    tellBoard(player, activityId);
  },
};
