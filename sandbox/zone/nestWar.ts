import { splitCosts } from '../../src/config/split';
import type { NestRow } from '../../src/pvp/nestWar/MoChaoData';
import { gain, pay } from './bag';
import type { Character } from './Character';
import { MINUTE, mondayOf, ofZone } from './calendar';
import { guildRecord, guildsOf } from './guild';
import { post } from './mail';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

const Status = { free: 0, held: 1 } as const;
const Result = { occupied: 1, robbed: 3, robFailed: 4 } as const;
const Reward = { short: 0, ready: 1, taken: 2 } as const;
const Kind = { occupy: 0, rob: 1 } as const;
const PRICES = ['44103', '44104'];
const TRIES = 3;
const BUYS = 5;
const GUARD = 10 * MINUTE;
/** The days of the week and the hours at which nests can be taken. */
const OPEN = { days: [0, 6], from: 10, until: 22 } as const;
/** Nests that have a holder from the beginning. */
const HELD = [105, 204, 302] as const;

interface Holding {
  rid: number;
  since: number;
}
declare module './Character' {
  interface Character {
    forges?: Fighter;
  }
}
/** Tries belong to a day, by its midnight; the score and what was claimed for it to a week. */
interface Fighter {
  day: number;
  tries: [occupy: number, rob: number];
  bought: [occupy: number, rob: number];
  monday: number;
  score: number;
  claimed: number[];
  /** All that was ever scored in weeks before. */
  before: number;
}
interface Attempt {
  nest: number;
  attacker: Player;
  defender?: number;
  result: number;
  time: number;
}
interface War {
  holdings: Map<number, Holding>;
  attempts: Attempt[];
  /** The week that it has begun, by its monday. */
  monday: number;
}
const wars = new WeakMap<Zone, War>();
/** People of the zone hold some nests at first; the last one has only just come. */
function warOf(zone: Zone): War {
  const known = wars.get(zone);
  if (known) {
    if (known.monday !== mondayOf(zone.now)) beginWeek(zone, known);
    return known;
  }
  const people = zone.characters.everybody.filter(({ id }) => !zone.online.some(({ lid }) => lid === id)).slice(0, HELD.length);
  const holdings = new Map(people.map(({ id: rid }, at) => [HELD[at]!, { rid, since: zone.now - (at < HELD.length - 1 ? GUARD : 0) }]));
  const war = { holdings, attempts: [], monday: 0 };
  wars.set(zone, war);
  beginWeek(zone, war);
  return war;
}
function fighterOf({ character, zone }: { character: Character; zone: Zone }): Fighter {
  const none: Fighter = { day: 0, tries: [0, 0], bought: [0, 0], monday: mondayOf(zone.now), score: 0, claimed: [], before: 0 };
  const fighter = (character.forges ??= none);
  if (fighter.day !== zone.midnight) Object.assign(fighter, { day: zone.midnight, tries: [TRIES, TRIES], bought: [0, 0] });
  return fighter;
}

interface ScoreRow {
  id: number;
  type: number;
  point: number;
  reward: string;
}
/** Rewards for the score of a player, or for the place of a guild. */
const Scored = { player: 1, guild: 2 } as const;
const scoreRows = ({ content }: Zone, wanted: number) =>
  Object.values(content.tables.mochaojifen as Record<number, ScoreRow>).filter(({ type }) => type === wanted);

/** Guilds by what their members have scored, the best first. */
const guildRanks = (zone: Zone) =>
  guildsOf(zone)
    .map(guild => ({ guild, score: guild.members.reduce((sum, { id }) => sum + (zone.characters.get(id)?.forges?.score ?? 0), 0) }))
    .filter(({ score }) => score > 0)
    .sort((one, other) => other.score - one.score);

/** The week before pays what wasn't claimed yet, and the members of its best guilds; scores begin anew. */
function beginWeek(zone: Zone, war: War): void {
  war.monday = mondayOf(zone.now);
  const fighters = zone.characters.everybody.flatMap(character =>
    character.forges && character.forges.monday !== war.monday ? { character, fighter: character.forges } : [],
  );
  const ranks = guildRanks(zone);
  for (const { character, fighter } of fighters) {
    const left = scoreRows(zone, Scored.player).filter(({ id, point }) => fighter.score >= point && !fighter.claimed.includes(id));
    if (left.length) post(zone, character, '炼器积分奖励', '上周尚未领取的积分奖励，请查收。', left.map(({ reward }) => reward).join('&'));
    const place = 1 + ranks.findIndex(({ guild }) => guild.members.some(({ id }) => id === character.id));
    const row = fighter.score > 0 && scoreRows(zone, Scored.guild).find(({ point }) => point === place);
    if (row) post(zone, character, '炼器行会奖励', `上周行会积分排名第 ${place}，请查收。`, row.reward);
  }
  for (const { fighter } of fighters)
    Object.assign(fighter, { monday: war.monday, before: fighter.before + fighter.score, score: 0, claimed: [] });
}

const nestOf = ({ content }: Zone, id: number): NestRow | undefined =>
  Object.values(content.tables.mochao as Record<number, Record<number, NestRow>>).find(nests => nests[id])?.[id];
const nameOf = (zone: Zone, id: number): string => zone.characters.get(id)?.name ?? '';

function stateOf(player: Player, id: number, holding?: Holding) {
  const { zone } = player;
  const holder = zone.online.find(({ lid }) => lid === holding?.rid);
  const guild = holder ? guildRecord(holder) : { unionId: 0, unionName: '' };
  return {
    moChaoId: id,
    status: holding ? Status.held : Status.free,
    occupyRid: holding?.rid ?? 0,
    occupySid: holding ? 1 : 0,
    occupyUnionId: guild.unionId,
    occupyUnionName: guild.unionName,
    occupyRoleName: holding ? nameOf(zone, holding.rid) : '',
    occupyStartTime: holding?.since ?? 0,
    guardEndTime: holding ? holding.since + GUARD : 0,
    beAttackEndTime: 0,
  };
}
function counts(player: Player) {
  const { tries, bought } = fighterOf(player);
  return { occupyCount: tries[0], canBuyoccupyCount: BUYS - bought[0], lootCount: tries[1], canBuyLootCount: BUYS - bought[1], cd: 0 };
}
function rewardStates(player: Player) {
  const { score, claimed } = fighterOf(player);
  return scoreRows(player.zone, Scored.player).map(({ id, point }) => ({
    jiFenId: id,
    status: claimed.includes(id) ? Reward.taken : score >= point ? Reward.ready : Reward.short,
  }));
}

/** The holder of a nest gets what it has brought, and nobody holds it any more. */
function leave(zone: Zone, id: number): void {
  const { holdings } = warOf(zone);
  const holding = holdings.get(id);
  const row = nestOf(zone, id);
  holdings.delete(id);
  const character = zone.characters.get(holding?.rid ?? 0);
  if (!holding || !row || !character) return;
  const minutes = Math.floor(Math.min(zone.now - holding.since, 1000 * row.maxTime) / MINUTE);
  if (!minutes) return;
  fighterOf({ character, zone }).score += minutes * row.jifen;
  const brought = splitCosts(row.reward).map(([item, count]) => [item, count * minutes] as const);
  const holder = zone.online.find(one => one.character === character);
  if (holder) for (const [item, count] of brought) gain(holder, item, count);
  else post(zone, character, '炼器产出', '占领期间的产出，请查收。', brought.map(held => held.join('#')).join('&'));
}

/** A nest that was held as long as it can be pays, and is free again. */
function free(zone: Zone): void {
  for (const [id, { since }] of [...warOf(zone).holdings]) if (zone.now >= since + 1000 * (nestOf(zone, id)?.maxTime ?? 0)) leave(zone, id);
}
function isOpen({ now }: Zone): boolean {
  const time = ofZone(now);
  const hour = time.getUTCHours();
  return OPEN.days.some(day => day === time.getUTCDay()) && hour >= OPEN.from && hour < OPEN.until;
}

function tellWar(player: Player): void {
  const { holdings } = warOf(player.zone);
  const { score, before } = fighterOf(player);
  const moChaoInfoList = [...holdings].map(([id, holding]) => stateOf(player, id, holding));
  const scores = { moChaoJiFen: score, total: before + score, moChaoJiFenList: rewardStates(player) };
  player.send(327002, { moChaoInfoList, roleMoChaoBean: counts(player), ...scores });
}

export const nestWarHandlers: Handlers = {
  327001(player) {
    free(player.zone);
    tellWar(player);
  },
  /** Takes a free nest, or that of another whose guard is over. Who held one before leaves it. */
  327003(player, [id]: [number, number]) {
    const { zone, lid } = player;
    if (!isOpen(zone)) return refuse(player, '每周六、周日 10:00-22:00 开放');
    free(zone);
    const { holdings, attempts } = warOf(zone);
    const holding = holdings.get(id);
    const kind = holding ? Kind.rob : Kind.occupy;
    const { tries } = fighterOf(player);
    if (!nestOf(zone, id) || holding?.rid === lid || tries[kind] <= 0) return;
    const isGuarded = !!holding && zone.now < holding.since + GUARD;
    const result = isGuarded ? Result.robFailed : holding ? Result.robbed : Result.occupied;
    attempts.push({ nest: id, attacker: player, defender: holding?.rid, result, time: zone.now });
    if (!isGuarded) {
      tries[kind]--;
      for (const [held, { rid }] of [...holdings]) if (held === id || rid === lid) leave(zone, held);
      holdings.set(id, { rid: lid, since: zone.now });
      const loser = zone.online.find(one => one.lid === holding?.rid);
      if (loser) {
        refuse(loser, `你的炼器被${player.character.name}抢走了`);
        tellWar(loser);
      }
    }
    player.send(327004, { lootStatus: result, moChaoInfoBean: stateOf(player, id, holdings.get(id)) });
    player.send(327006, counts(player));
    if (kind === Kind.rob) player.send(327010, Number(!isGuarded));
  },
  327005(player, [kind]: [0 | 1]) {
    const { tries, bought } = fighterOf(player);
    const price = (player.zone.content.tables.global as Record<string, { value: string }>)[PRICES[kind] ?? '']?.value;
    if (!price || bought[kind] >= BUYS || !pay(player, price)) return;
    bought[kind]++;
    tries[kind]++;
    player.send(327006, counts(player));
  },
  327008(player, [type]: [number]) {
    const { zone, lid } = player;
    const own = (attempt: Attempt) => attempt.attacker.lid === lid || attempt.defender === lid;
    const moChaoRecordList = warOf(zone)
      .attempts.filter(attempt => type !== 1 || own(attempt))
      .map(({ nest, attacker, defender = 0, result, time }) => ({
        moChaoId: nest,
        attackRid: attacker.lid,
        attackSid: 1,
        attackUnionName: guildRecord(attacker).unionName,
        attackName: attacker.character.name,
        beAttackRid: defender,
        beAttackSid: 1,
        beAttackName: nameOf(zone, defender),
        beAttackUnionName: '',
        moChaoResult: result,
        updateTime: time,
      }));
    player.send(327009, { type, moChaoRecordList });
  },
  327011(player, [id]: [number]) {
    const fighter = fighterOf(player);
    if (rewardStates(player).find(({ jiFenId }) => jiFenId === id)?.status !== Reward.ready) return;
    fighter.claimed.push(id);
    const { reward } = scoreRows(player.zone, Scored.player).find(row => row.id === id)!;
    for (const [item, count] of splitCosts(reward)) gain(player, item, count);
    player.send(327012, { moChaoJiFen: fighter.score, moChaoJiFenList: rewardStates(player) });
  },
  327013(player) {
    const ranks = guildRanks(player.zone);
    player.send(
      327014,
      ranks.map(({ guild, score }) => ({ unionId: guild.id, unionName: guild.name, score, hostId: 1 })),
    );
  },
};

const holds = ({ zone, lid }: Player): boolean => [...warOf(zone).holdings.values()].some(({ rid }) => rid === lid);
/** Whose time is over hears so, also while he looks at his nest. */
function watch({ players }: World): void {
  const holders = players.filter(holds);
  for (const player of holders) {
    free(player.zone);
    if (!holds(player)) tellWar(player);
  }
}

export const nestWarMoments: Moments = { passes: watch, isIn: tellWar };
