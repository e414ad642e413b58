import type { Cell } from '../../src/config/cm';
import { splitCosts, splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { counted } from './activity';
import { gain, pay } from './bag';
import { give } from './buffs';
import { DAY } from './calendar';
import { refine } from './hunt';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';

declare module './Character' {
  interface Character {
    holdings?: Holdings;
  }
}

/** What a role has bought once and goes on getting something from. */
export interface Holdings {
  /** By activity: the midnight on which a fund was bought, and its days that were claimed. */
  funds: Record<number, { since: number; days: number[] }>;
  /** By type: until when a card lasts, and the midnight of its last reward. */
  cards: Record<number, { until: number; claimedAt: number }>;
  /** Passes that were unlocked, and the levels of which a side was taken, as "level#side". */
  passes: number[];
  levels: string[];
}

interface FundDay {
  day: number;
  reward: string;
}
interface Card {
  id: number;
  rechargeId: number;
  reward: string;
  dailyreward: number;
}
interface Level {
  id: number;
  activityid: number;
  goal?: number;
  reward: string;
  reward2: string;
}
interface Activity {
  id: number;
  group: number;
  showType: number;
  param?: string | number;
}

/** The setting that says which buff each card brings, and the seconds for which it lasts. */
const PRIVILEGES = 37_201;
const PROTECTED = 1800;
/** Passes with goals: rewards stand in the table, or the zone chooses them. */
const GOAL_PASSES = [165, 175];
const CHOSEN_PASS = 175;
/** Funds whose rewards the zone chooses. */
const CHOSEN_FUNDS = [139, 176];
/** Days that the cards last, by their type. */
const LASTS: Readonly<Record<number, number>> = { 1: 7, 2: 30 };

/** The dragon's decree sells the card of a month, too. */
const DRAGON_DECREE = 119_301;
const MONTH = 2;

const holdingsOf = ({ character }: Player): Holdings => (character.holdings ??= { funds: {}, cards: {}, passes: [], levels: [] });
const table = <Row>(player: Player, name: string) => (player.zone.content.tables[name] ?? {}) as Record<number, Row>;
const priceOf = ({ param }: Activity): number => Number.parseInt(String(param), 10);
const fundsOf = (player: Player): number[] => Object.keys(table(player, 'payTZ')).map(Number);
const passesOf = (player: Player): number[] =>
  Object.values(table<Activity>(player, 'activitys')).flatMap(({ id, showType }) => (GOAL_PASSES.includes(showType) ? id : []));
const levelsOf = (player: Player, pass: number) =>
  Object.values(table<Level>(player, 'milin')).filter(({ activityid }) => activityid === pass);

const kindOf = (player: Player, activity: number) => table<Activity>(player, 'activitys')[activity]!.showType;
/** What the zone chooses for everybody is what the table says. */
const chosen = (items: string) => splitCosts(items).map(([itemId, count]) => ({ itemId, count: Long.createLongFromNumber(count) }));

function reward(player: Player, items: string): void {
  for (const [itemId, count] of splitCosts(items)) gain(player, itemId, count);
}

function sendFund(player: Player, activityId: number): void {
  const fund = holdingsOf(player).funds[activityId];
  const days = Object.values(table<Record<number, FundDay>>(player, 'payTZ')[activityId]!);
  const hasDrawList = days.map(({ day }) => Number(fund?.days.includes(day) ?? false));
  const state = { activityId, beginTime: (fund?.since ?? 0) / 1000, endTime: 0, hasAttend: fund !== undefined, hasDrawList };
  if (!CHOSEN_FUNDS.includes(kindOf(player, activityId))) return player.send(4050, state);
  const rewardList = days.map(({ day, reward: items }) => ({ day, freeReward: chosen(items) }));
  player.send(4295, { ...state, rewardList, totalRewardList: days.flatMap(({ reward: items }) => chosen(items)) });
}

/** The cards that haven't run out, with the second in which they do. */
export const heldCards = (player: Player): { cardId: number; expiredTime: number }[] =>
  Object.entries(holdingsOf(player).cards).flatMap(([id, { until }]) =>
    until > player.zone.now ? { cardId: Number(id), expiredTime: Math.floor(until / 1000) } : [],
  );

function sendCards(player: Player): void {
  const { cards } = holdingsOf(player);
  const held = heldCards(player);
  const cardInfoList = Object.values(table<Card>(player, 'monthCard'))
    .filter(({ rechargeId }) => rechargeId)
    .map(({ id }) => {
      const { expiredTime = 0 } = held.find(({ cardId }) => cardId === id) ?? {};
      return { cardId: id, type: id, expiredTime, isDailyReward: cards[id]?.claimedAt === player.zone.midnight };
    });
  player.send(4137, { activityId: 0, cardInfoList });
  // The same as privileges, such as recycling from the bag.
  player.send(
    28001,
    cardInfoList.filter(({ expiredTime }) => expiredTime > 0),
  );
}

/** Cards that have run out are gone; who had one is told. */
function endCards({ players }: World, now: number): void {
  for (const player of players) {
    const { cards = {} } = player.character.holdings ?? {};
    const over = Object.keys(cards).filter(id => cards[Number(id)]!.until <= now);
    for (const id of over) delete cards[Number(id)];
    if (!over.length) continue;
    sendCards(player);
    player.send(28011);
  }
}

function stateOf(player: Player, { id, activityid, goal = 0 }: Level, side: number): number {
  if (holdingsOf(player).levels.includes(`${id}#${side}`)) return 2;
  const { now, needed } = counted(player, goal, activityid);
  return Number(now >= needed);
}

function sendPass(player: Player, activityId: number): void {
  const rewardTokenBeanList = levelsOf(player, activityId).map(level => ({
    miLingid: level.id,
    process: counted(player, level.goal ?? 0, activityId).now,
    freeRewardState: stateOf(player, level, 0),
    payRewardState: stateOf(player, level, 1),
    freeReward: chosen(level.reward),
    payReward: chosen(level.reward2),
  }));
  const isPaid = holdingsOf(player).passes.includes(activityId);
  player.send(kindOf(player, activityId) === CHOSEN_PASS ? 4292 : 4146, { activityId, isPaid, rewardTokenBeanList });
}

/** Tells of the passes, or of those of one group of activities. */
export function sendPasses(player: Player, group?: number): void {
  const isMeant = (pass: number) => group === undefined || table<Activity>(player, 'activitys')[pass]!.group === group;
  for (const pass of passesOf(player).filter(isMeant)) sendPass(player, pass);
}

function sendHoldings(player: Player): void {
  for (const fund of fundsOf(player)) sendFund(player, fund);
  sendPasses(player);
  sendCards(player);
}

/** Buys the fund, the card or the pass that a payment stands for. False when it stands for none, or can't be paid. */
export function buyHolding(player: Player, recharge: number, cost: string): boolean {
  const held = holdingsOf(player);
  const isPaidBy = (activity: number) => priceOf(table<Activity>(player, 'activitys')[activity]!) === recharge;
  const fund = fundsOf(player).find(id => !held.funds[id] && isPaidBy(id));
  const pass = passesOf(player).find(id => !held.passes.includes(id) && isPaidBy(id));
  const cards = table<Card>(player, 'monthCard');
  const card = recharge === DRAGON_DECREE ? cards[MONTH] : Object.values(cards).find(({ rechargeId }) => rechargeId === recharge);
  if ((!fund && !pass && !card) || !pay(player, cost)) return false;
  if (fund) held.funds[fund] = { since: player.zone.midnight, days: [] };
  if (pass) held.passes.push(pass);
  if (card) {
    const { until, claimedAt } = held.cards[card.id] ?? { until: 0, claimedAt: 0 };
    held.cards[card.id] = { until: Math.max(player.zone.now, until) + LASTS[card.id]! * DAY, claimedAt };
    reward(player, card.reward);
  }
  sendHoldings(player);
  return true;
}

/** Claims a side of a level of a pass: 0 free, 1 for who has unlocked it. */
function claimLevel(player: Player, [id, side]: [number, number]): void {
  const held = holdingsOf(player);
  const level = table<Level>(player, 'milin')[id];
  const isOpen = side === 0 || (side === 1 && held.passes.includes(level?.activityid ?? 0));
  if (!level?.goal || !isOpen || stateOf(player, level, side) !== 1) return;
  held.levels.push(`${id}#${side}`);
  reward(player, side ? level.reward2 : level.reward);
  sendPass(player, level.activityid);
}

/** Claims a day of a fund. */
function claimDay(player: Player, [activity, day]: [number, number]): void {
  const fund = holdingsOf(player).funds[activity];
  const row = table<Record<number, FundDay>>(player, 'payTZ')[activity]?.[day];
  if (!fund || !row || fund.days.includes(day) || day > (player.zone.midnight - fund.since) / DAY + 1) return;
  fund.days.push(day);
  reward(player, row.reward);
  sendFund(player, activity);
}

export const holdingHandlers: Handlers = {
  4051: claimDay,
  4296: claimDay,
  /** Claims today's reward of a card. */
  4138(player, [id]: [number]) {
    const card = holdingsOf(player).cards[id];
    const row = table<Card>(player, 'monthCard')[id];
    if (!card || !row || card.until <= player.zone.now || card.claimedAt === player.zone.midnight) return;
    card.claimedAt = player.zone.midnight;
    const { items } = table<{ items: string }>(player, 'box')[row.dailyreward]!;
    reward(
      player,
      splitText(items, ';')
        .map(item => item.replace('-', '#'))
        .join('&'),
    );
    sendCards(player);
  },
  /** The steward of the guests of honour protects who holds a card. */
  28002(player, [id]: [number]) {
    const privileges = splitCosts(String(table<{ value: Cell }>(player, 'global')[PRIVILEGES]!.value));
    const [, buff] = privileges.find(([card]) => card === id) ?? [];
    if (!buff || !((holdingsOf(player).cards[id]?.until ?? 0) > player.zone.now)) return refuse(player, '需要持有周卡或月卡');
    give(player, [buff, PROTECTED], player.zone.now);
    player.send(7001, `贵宾特权：${PROTECTED / 60}分钟内受到的伤害减半`);
  },
  /** Towers refine with the same request. */
  4141: (player, fields: [number, number]) => refine(player, fields) || claimLevel(player, fields),
  4147: claimLevel,
  4293: claimLevel,
};

export const holdingsMoments: Moments = { passes: endCards, slays: player => sendPasses(player), logsIn: sendHoldings };
