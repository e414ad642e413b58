import type { TierRow } from '../../src/pvp/ladder/tiers';
import { countDeed } from './activity';
import { asPrize, CHARMS, gain, pay } from './bag';
import { sendPasses } from './holdings';
import { giveFaces } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import { seasonSince } from './peakRace';
import { bandReward, closeRound, contenders } from './rankings';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    climber?: Climber;
  }
}

/** How far a role has come on the ladder. */
export interface Climber {
  tier: number;
  star: number;
  point: number;
  fights: number;
  /** How many of them belong to earlier seasons. */
  before?: number;
  wins: number;
  streak: number;
  /** Matches that were fought and bought on a day, which began then. */
  day: number;
  fought: number;
  bought: number;
  /** When one of them comes back; 0 while none is missing. */
  back?: number;
  /** The match that goes on is between servers. */
  cross?: boolean;
}

const INSTANCE = 177;
/** After so long a match comes back that was fought. */
const PAUSE = 3_600_000;
const REWARD = { win: 30, loss: 10 } as const;

const cell = (player: Player, table: string, id: number, column: string): string =>
  String((player.zone.content.tables[table] as Record<number, Record<string, unknown>>)[id]![column]);
const arenaOf = (player: Player): number => Number(cell(player, 'global', INSTANCE, 'value'));
const limits = (player: Player, column: string): number[] => cell(player, 'duplicate', arenaOf(player), column).split('#').map(Number);

function climberOf(player: Player): Climber {
  const day = player.zone.midnight;
  const none: Climber = { tier: 1, star: 0, point: 0, fights: 0, wins: 0, streak: 0, day, fought: 0, bought: 0 };
  const climber = (player.character.climber ??= none);
  if (climber.day !== day) Object.assign(climber, { day, fought: 0, bought: 0 });
  const { now } = player.zone;
  const isFull = () => climber.fought <= climber.bought;
  for (climber.back ||= now + PAUSE; !isFull() && climber.back <= now; climber.back += PAUSE) climber.fought--;
  if (isFull()) climber.back = 0;
  return climber;
}
const leftOf = (player: Player): number => limits(player, 'limitTimes')[1]! + climberOf(player).bought - climberOf(player).fought;

function infoOf(player: Player) {
  const climber = climberOf(player);
  const { tier, star, point, wins, bought, back } = climber;
  const recoverCountDown = back ? Math.ceil((back - player.zone.now) / 1000) : 0;
  const info = { rankStage: tier, point, star, attendCount: seasonFights(climber), sucCount: wins, leftCount: leftOf(player) };
  return { ...info, hasBuyCount: bought, recoverCountDown };
}

const seasonFights = ({ fights, before = 0 }: Climber): number => fights - before;
const climbersOf = ({ characters }: Zone) =>
  characters.everybody
    .flatMap(character => (character.climber && seasonFights(character.climber) ? [{ character, ...character.climber }] : []))
    .sort((one, other) => other.tier - one.tier || other.star - one.star || other.point - one.point);

/** The season ends before the race of the best: it pays for the place and for the points, which begin anew. */
function paySeason(zone: Zone): void {
  const rows = Object.values(zone.content.tables.biqiReward as Record<number, { needPoints?: number; levelname: string; reward: string }>);
  const isOver = closeRound(zone, '试剑台赛季奖励', seasonSince(zone), () => {
    const earned = climbersOf(zone).map(({ character, point }, at) => {
      const reached = rows.findLast(({ needPoints }) => needPoints && needPoints <= point);
      const goods = [bandReward(rows, at + 1), reached?.reward].filter(Boolean).join('&');
      return { character, words: `赛季已经结束，你名列第 ${at + 1}，积分 ${point}。`, goods };
    });
    for (const { climber } of contenders(zone))
      if (climber) Object.assign(climber, { tier: 1, star: 0, point: 0, wins: 0, streak: 0, before: climber.fights });
    return earned;
  });
  if (isOver) for (const player of zone.online) player.send(77002, infoOf(player));
}

function ranking(player: Player) {
  const climbers = climbersOf(player.zone).map(({ character: { id, name }, wins, tier, star }, at) => ({
    id,
    rank: at + 1,
    serverName: '',
    name,
    sucCount: wins,
    rankStage: tier,
    star,
  }));
  return { thisWeekRankInfoList: climbers, thisWeekInfo: climbers.find(({ id }) => id === player.lid) ?? null };
}

/** Full stars lead to the next tier; who has none to lose stays where he is. */
function move(player: Player, climber: Climber, won: boolean): void {
  const tiers = player.zone.content.tables.ladderrank as Record<number, TierRow>;
  climber.star = Math.max(0, climber.star + (won ? 1 : -1));
  const need = tiers[climber.tier]!.needStars;
  if (!need || climber.star < need || !tiers[climber.tier + 1]) return;
  climber.tier++;
  climber.star = 0;
}

/** A fight on the ladder has ended, once. False on other maps. */
export function endMatch(player: Player, won: boolean): boolean {
  const { world, zone } = player;
  if (world.id !== arenaOf(player)) return false;
  if (world.isOver) return true;
  world.finish(zone.now);
  player.relive(true);
  const climber = climberOf(player);
  climber.fights++;
  climber.wins += Number(won);
  climber.streak = won ? climber.streak + 1 : 0;
  climber.point += won ? REWARD.win : REWARD.loss;
  move(player, climber, won);
  const itemId = player.zone.content.id('item', '强化石');
  const count = won ? 3 : 1;
  gain(player, itemId, count);
  const rewardList = [asPrize({ itemId, count })];
  const ended = {
    result: won,
    rankStage: climber.tier,
    star: climber.star,
    continuousWinCount: climber.streak,
    rewardList,
  };
  if (climber.cross) player.conclude(() => player.send(206009, ended));
  else player.conclude(() => player.send(77009, ended));
  sendPasses(player);
  countDeed(player, 10);
  player.send(77002, infoOf(player)); // a dot tells of matches that are left
  return true;
}

const RIVAL = '陆听澜';
/** Somebody from another server, whom the zone plays; between servers others are drawn before him. */
function findMatch(player: Player, others: readonly string[] = []) {
  if (leftOf(player) <= 0 || player.world.id === arenaOf(player)) return undefined;
  const climber = climberOf(player);
  climber.cross = others.length > 0;
  const { tier: targetRange, star: targetStar } = climber;
  const targetList = [...others, RIVAL].map((targetName, at) => ({
    serverName: '沧浪二服',
    targetName,
    targetRange,
    targetStar,
    sucRate: 50 + 7 * at,
    targetCareer: 1 + (at % 3),
    targetSex: 1 + (at % 2),
  }));
  return { targetList, duplicateId: arenaOf(player), uniqueDuplicateId: player.lid };
}

/** One more match for charms. False when there is none to buy. */
function buyMatch(player: Player): boolean {
  const climber = climberOf(player);
  const [times = 0, price = 0] = limits(player, 'buyTimes');
  if (climber.bought >= times || !pay(player, `${CHARMS}#${price}`)) return false;
  climber.bought++;
  return true;
}

/** The servers of the group share their maps. */
const sendGroup = (player: Player): void => player.send(84006, { state: 1, crossCount: 3, twoState: 0 });

export const ladderHandlers: Handlers = {
  /** The servers of the group; the others have no players. */
  84001: player =>
    player.send(
      84002,
      [1, 2, 3].map(sid => ({ sid, name: `s.${sid}` })),
    ),
  84004: sendGroup,
  77001: player => player.send(77002, infoOf(player)),
  206001: player => player.send(206002, infoOf(player)),
  77003(player) {
    const match = findMatch(player);
    if (match) player.send(77004, match);
  },
  206003(player) {
    const match = findMatch(player, ['一剑霜寒', '月下听蝉']);
    if (match) player.send(206004, match);
  },
  77005: player => void (buyMatch(player) && player.send(77006)),
  206005: player => void (buyMatch(player) && player.send(206006)),
  77007: player => player.send(77008, ranking(player)),
  206007: player => player.send(206008, ranking(player)),
  /** Enters the found match. The client asks twice: who fights already stays. */
  71017(player, [, instance]: [number, number]) {
    if (instance !== arenaOf(player) || player.world.id === instance || leftOf(player) <= 0) return;
    climberOf(player).fought++;
    player.send(77002, infoOf(player));
    player.zone.travel(player, instance);
    giveFaces(player.world, [RIVAL], player);
  },
};

export const ladderMoments: Moments = {
  logsIn(player) {
    sendGroup(player);
    player.send(77002, infoOf(player));
  },
  loses: player => void endMatch(player, false),
  goesOn: paySeason,
};
