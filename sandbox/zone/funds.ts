import { splitNum, splitText } from '../../src/config/split';
import { gain, pay } from './bag';
import { type Activity, activityOf, type Boards, boardOf, tellBoard } from './boards';
import { DAY } from './calendar';
import { sendGoals } from './goals';
import type { Player } from './Player';
import { gainsOf, table } from './prizes';
import { refuse } from './refuse';
import type { Handlers } from './Session';

/** A day on which a tier pays. */
interface Day {
  type: number;
  overtime: number;
  reward: string;
}

/** Investments whose tiers are paid one by one, of which only one can be had, and one that opens its goals. */
const Kind = { all: 30_009, one: 35_010, goals: 501 } as const;
const GOLD = 2;

const give = (player: Player, items: string | undefined): void => {
  for (const { itemId, count } of gainsOf(items)) gain(player, itemId, count);
};
const daysOf = (player: Player, activity: number) => table<Day>(player, 'activityinvest', activity);
const tiersOf = (player: Player, activity: number): number[] => [...new Set(daysOf(player, activity).map(({ type }) => type))];
const mark = ({ type, overtime }: Pick<Day, 'type' | 'overtime'>): number => 100 * type + overtime;

/** The day of a tier, from 1 on; a tier that wasn't bought has none. */
function dayOf(player: Player, activity: number, type: number): number {
  const since = boardOf(player, activity).bought[type];
  return since ? Math.round((player.zone.midnight - since) / DAY) + 1 : 0;
}

function sendInvestment(player: Player, activityId: number): void {
  const { taken, income } = boardOf(player, activityId);
  const days = daysOf(player, activityId);
  const beanList = tiersOf(player, activityId).map(type => {
    const reward = days.filter(day => day.type === type && taken.includes(mark(day))).map(({ overtime }) => overtime);
    const day = dayOf(player, activityId, type);
    return { type, day, reward, isActive: Number(day > 0), goalList: [] };
  });
  player.send(4200, { activityId, beanList, otherReward: Number(income > 0) });
}

export const investmentBoards: Boards = {
  [Kind.all]: sendInvestment,
  [Kind.one]: sendInvestment,
  [Kind.goals]: (player, activityId, { bought }) => player.send(4071, { activityId, result: Number(!!bought[1]) }),
};

/** Buys a tier. False when the payment stands for none, or can't be made. */
export function buyTier(player: Player, recharge: number, cost: string): boolean {
  for (const { id, showType, param } of Object.values(player.zone.content.tables.activitys) as Activity[]) {
    const tiers = showType === Kind.all ? splitText(splitText(String(param), '|')[1], '&').map(tier => splitNum(tier)) : [];
    const type = tiers.find(([price]) => price === recharge)?.[1];
    if (!type) continue;
    const { bought } = boardOf(player, id);
    if (bought[type] || !pay(player, cost)) return false;
    bought[type] = player.zone.midnight;
    tellBoard(player, id);
    return true;
  }
  return false;
}

export const investmentHandlers: Handlers = {
  /** Takes what a day of a tier pays, or what comes with all tiers. */
  4201(player, [activity, type, overtime, isExtra]: [number, number, number, number]) {
    const board = boardOf(player, activity, Kind.all, Kind.one);
    if (isExtra) {
      if (board.income || tiersOf(player, activity).some(one => !board.bought[one])) return;
      board.income = 1;
      give(player, splitText(String(activityOf(player, activity)?.param), '|')[0]);
    } else {
      const day = daysOf(player, activity).find(one => one.type === type && one.overtime === overtime);
      if (!day || overtime > dayOf(player, activity, type) || board.taken.includes(mark(day))) return;
      board.taken.push(mark(day));
      give(player, day.reward);
    }
    tellBoard(player, activity);
  },
  /** Buys the one tier that a role can have, "type#name#price#condition&…", or opens the goals, "…#price". */
  4259(player, [type, activity]: [number, number]) {
    const { showType, param } = activityOf(player, activity) ?? {};
    const { bought } = boardOf(player, activity);
    const tier = splitText(String(param), '&').find(one => one.startsWith(`${type}#`));
    const price = showType === Kind.goals ? splitNum(param)[1] : tier?.split('#')[2];
    if (!price || Object.keys(bought).length) return refuse(player, '已购买其他档位');
    if (!pay(player, `${GOLD}#${price}`)) return;
    bought[type] = player.zone.midnight;
    tellBoard(player, activity);
    if (showType === Kind.goals) sendGoals(player, activity);
  },
};
