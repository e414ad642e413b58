import { distance } from './Body';
import { asPrize, gain } from './bag';
import type { Character } from './Character';
import { guildOf } from './guild';
import { post } from './mail';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

/** Where guilds fight for points. */
const FIELD = 1308;
const POINTS = 50;
const PAID = [
  ['赤晶', 5],
  ['灵羽', 10],
] as const;

/** The points of a player, the stage that pays next, and the last one that was claimed. */
interface Score {
  score: number;
  stage: number;
  alreadyStage: number;
}
/** The fight of a day, and all who have come to it. */
interface Fight {
  day: number;
  scores: Map<Character, Score>;
}
const fights = new WeakMap<Zone, Fight>();
function fightOf(zone: Zone): Fight {
  const fight = fights.get(zone) ?? { day: zone.midnight, scores: new Map() };
  fights.set(zone, fight);
  return fight;
}
function scoreOf({ zone, character }: Player): Score {
  const { scores } = fightOf(zone);
  const known = scores.get(character) ?? { score: 0, stage: 1, alreadyStage: 0 };
  scores.set(character, known);
  return known;
}
const isFight = ({ world }: Player): boolean => world.id === FIELD;

/** Every guild that fights, the best first. */
function ranksOf(zone: Zone) {
  const guilds = new Map<number, { unionId: number; unionName: string; score: number }>();
  for (const [{ id }, { score }] of fightOf(zone).scores) {
    const guild = guildOf(zone, id);
    if (!guild) continue;
    const known = guilds.get(guild.id) ?? { unionId: guild.id, unionName: guild.name, score: 0 };
    guilds.set(guild.id, { ...known, score: known.score + score });
  }
  const ranks = [...guilds.values()].sort((one, other) => other.score - one.score);
  return ranks.map((guild, at) => ({ ...guild, rank: at + 1 }));
}
const sendRanks = (player: Player): void => player.send(191001, ranksOf(player.zone));

/** Tells somebody on the map how the fight stands. */
function showFight(player: Player): void {
  if (!isFight(player)) return;
  player.send(191004, scoreOf(player));
  sendRanks(player);
  pointOut(player);
}
/** The effect that all hunt lies with the nearest beast. */
function pointOut(player: Player): void {
  const [holder] = player.world.monsters.filter(one => !one.died).sort((a, b) => distance(player, a) - distance(player, b));
  if (holder) player.send(191009, { x: holder.x, y: holder.y });
}
/** A beast of the fight has fallen. */
function countFight(player: Player): void {
  if (!isFight(player)) return;
  const own = scoreOf(player);
  own.score += POINTS;
  player.send(191003, own.score);
  pointOut(player);
  for (const one of player.world.players) sendRanks(one);
}

/** At midnight the fight has ended: all who are there are paid, and by letter whoever has won points and isn't. */
function fightOn({ players: [somebody] }: World): void {
  const fight = somebody && fights.get(somebody.zone);
  if (!fight || fight.day === somebody.zone.midnight) return;
  const { zone } = somebody;
  const prizes = PAID.map(([name, count]) => ({ itemId: zone.content.id('item', name), count }));
  const { players } = zone.world(FIELD);
  const rankList = ranksOf(zone);
  fights.delete(zone);
  for (const [character, { score }] of fight.scores)
    if (score && !players.some(player => player.character === character))
      post(zone, character, '争霸台奖励', '今日的争夺已经结束。', prizes.map(({ itemId, count }) => `${itemId}#${count}`).join('&'));
  for (const player of players) {
    for (const { itemId, count } of prizes) gain(player, itemId, count);
    player.conclude(() => player.send(191007, { rankList, itemBean: prizes.map(prize => asPrize(prize)) }));
  }
  for (const player of players) showFight(player);
}

export const guildFightHandlers: Handlers = {
  191005(player) {
    const own = scoreOf(player);
    const rows = player.zone.content.tables.gangFightingWNFCReward as Record<number, { point: number; reward: string }>;
    const next = rows[own.stage];
    if (!next || own.score < next.point) return;
    for (const [itemId = 0, count = 0] of next.reward.split('&').map(held => held.split('#').map(Number))) gain(player, itemId, count);
    own.alreadyStage = own.stage++;
    player.send(191006, { stage: own.stage, alreadyStage: own.alreadyStage });
  },
};

export const guildFightMoments: Moments = { passes: fightOn, arrives: showFight, slays: countFight };
