import type { TierRow } from '../../src/pvp/ladder/tiers';
import { gain } from './bag';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** How far a role has come on the ladder. */
export interface Climber {
  tier: number;
  star: number;
  point: number;
  fights: number;
  wins: number;
  streak: number;
  /** Matches that were fought and bought on a day. */
  day: number;
  fought: number;
  bought: number;
}

const DAY = 86_400_000;
const INSTANCE = 177;
const PRICE = 2;
const REWARD = { win: 30, loss: 10 } as const;

const cell = (player: Player, table: string, id: number, column: string): string =>
  String((player.zone.content.tables[table] as Record<number, Record<string, unknown>>)[id]![column]);
const arenaOf = (player: Player): number => Number(cell(player, 'global', INSTANCE, 'value'));
const limits = (player: Player, column: string): number[] => cell(player, 'duplicate', arenaOf(player), column).split('#').map(Number);

function climberOf(player: Player): Climber {
  const day = Math.floor(player.zone.now / DAY);
  const none = { tier: 1, star: 0, point: 0, fights: 0, wins: 0, streak: 0, day, fought: 0, bought: 0 };
  const climber = (player.character.climber ??= none);
  if (climber.day !== day) Object.assign(climber, { day, fought: 0, bought: 0 });
  return climber;
}
const leftOf = (player: Player): number => limits(player, 'limitTimes')[1]! + climberOf(player).bought - climberOf(player).fought;

function tell(player: Player): void {
  const { tier, star, point, fights, wins, bought } = climberOf(player);
  const info = { rankStage: tier, point, star, attendCount: fights, sucCount: wins, leftCount: leftOf(player) };
  player.send(77002, { ...info, hasBuyCount: bought, recoverCountDown: 0 });
}

function ranking(player: Player): void {
  const climbers = [...player.zone.characters.everybody]
    .flatMap(({ id, name, climber }) => (climber?.fights ? [{ id, name, ...climber }] : []))
    .sort((one, other) => other.point - one.point)
    .map(({ id, name, wins, tier, star }, at) => ({ id, rank: at + 1, serverName: '', name, sucCount: wins, rankStage: tier, star }));
  player.send(77008, { thisWeekRankInfoList: climbers, thisWeekInfo: climbers.find(({ id }) => id === player.lid) ?? null });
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

/** A fight on the ladder has ended. False on other maps. */
export function endMatch(player: Player, won: boolean): boolean {
  if (player.world.id !== arenaOf(player)) return false;
  const climber = climberOf(player);
  climber.fights++;
  climber.wins += Number(won);
  climber.streak = won ? climber.streak + 1 : 0;
  climber.point += won ? REWARD.win : REWARD.loss;
  move(player, climber, won);
  const itemId = player.zone.content.id('item', '强化石');
  const count = won ? 3 : 1;
  gain(player, itemId, count);
  const rewardList = [{ itemId, count, bestAttBean: null, jiPinBean: null }];
  player.send(77009, { result: won, rankStage: climber.tier, star: climber.star, continuousWinCount: climber.streak, rewardList });
  return true;
}

export const ladderHandlers: Handlers = {
  /** The sample server plays alone. */
  84004: player => player.send(84006, { state: 0, crossCount: 1, twoState: 0 }),
  77001: tell,
  /** Finds an opponent: somebody from another server, whom the zone plays. */
  77003(player) {
    if (leftOf(player) <= 0 || player.world.id === arenaOf(player)) return;
    const { tier: targetRange, star: targetStar } = climberOf(player);
    const foe = { serverName: '沧浪二服', targetName: '无面阴将', targetCareer: 1, targetSex: 1, targetRange, targetStar, sucRate: 50 };
    player.send(77004, { targetList: [foe], duplicateId: arenaOf(player), uniqueDuplicateId: player.lid });
  },
  77005(player) {
    const climber = climberOf(player);
    const [times = 0, price = 0] = limits(player, 'buyTimes');
    if (climber.bought >= times || (player.character.coins[PRICE] ?? 0) < price) return;
    gain(player, PRICE, -price);
    climber.bought++;
    player.send(77006);
  },
  77007: ranking,
  /** Enters the found match. The client asks twice: who fights already stays. */
  71017(player, [, instance]: [number, number]) {
    if (instance !== arenaOf(player) || player.world.id === instance || leftOf(player) <= 0) return;
    climberOf(player).fought++;
    player.zone.travel(player, instance);
  },
};
