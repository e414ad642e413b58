import { splitCosts } from '../../src/config/split';
import type { NestRow } from '../../src/pvp/nestWar/MoChaoData';
import { gain, pay } from './bag';
import type { Character } from './Character';
import { ofZone } from './calendar';
import { guildRecord } from './guild';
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
const GUARD = 10 * 60_000;
const MINUTE = 60_000;
/** The days of the week and the hours at which nests can be taken. */
const OPEN = { days: [0, 6], from: 10, until: 22 } as const;
/** Nests that have a holder from the beginning. */
const HELD = [105, 204, 302] as const;

interface Holding {
  rid: number;
  since: number;
}
interface Fighter {
  tries: [occupy: number, rob: number];
  bought: [occupy: number, rob: number];
  score: number;
  claimed: number[];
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
}
const wars = new WeakMap<Zone, War>();
/** People of the zone hold some nests at first; the last one has only just come. */
function warOf(zone: Zone): War {
  const known = wars.get(zone);
  if (known) return known;
  const people = zone.characters.everybody.filter(({ id }) => !zone.online.some(({ lid }) => lid === id)).slice(0, HELD.length);
  const holdings = new Map(people.map(({ id: rid }, at) => [HELD[at]!, { rid, since: zone.now - (at < HELD.length - 1 ? GUARD : 0) }]));
  const war = { holdings, attempts: [] };
  wars.set(zone, war);
  return war;
}
const fighters = new WeakMap<object, Fighter>();
function fighterOf({ character }: { character: Character }): Fighter {
  const fighter = fighters.get(character) ?? { tries: [TRIES, TRIES], bought: [0, 0], score: 0, claimed: [] };
  fighters.set(character, fighter);
  return fighter;
}

const nestOf = ({ content }: Zone, id: number): NestRow | undefined =>
  Object.values(content.tables.mochao as Record<number, Record<number, NestRow>>).find(nests => nests[id])?.[id];
const nameOf = (zone: Zone, id: number): string => zone.characters.get(id)?.name ?? '';

function stateOf(player: Player, id: number, holding?: Holding) {
  const { zone } = player;
  const holder = zone.online.find(({ lid }) => lid === holding?.rid);
  const guild = holder ? guildRecord(holder) : { unionId: 0, unionName: '' };
  return {
    ...{ moChaoId: id, status: holding ? Status.held : Status.free, occupyRid: holding?.rid ?? 0, occupySid: holding ? 1 : 0 },
    ...{ occupyUnionId: guild.unionId, occupyUnionName: guild.unionName, occupyRoleName: holding ? nameOf(zone, holding.rid) : '' },
    ...{ occupyStartTime: holding?.since ?? 0, guardEndTime: holding ? holding.since + GUARD : 0, beAttackEndTime: 0 },
  };
}
function counts(player: Player) {
  const { tries, bought } = fighterOf(player);
  return { occupyCount: tries[0], canBuyoccupyCount: BUYS - bought[0], lootCount: tries[1], canBuyLootCount: BUYS - bought[1], cd: 0 };
}
function rewardStates(player: Player) {
  const { score, claimed } = fighterOf(player);
  const rows = Object.values(player.zone.content.tables.mochaojifen as Record<number, { id: number; type: number; point: number }>);
  return rows
    .filter(({ type }) => type === 1)
    .map(({ id, point }) => ({ jiFenId: id, status: claimed.includes(id) ? Reward.taken : score >= point ? Reward.ready : Reward.short }));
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
  fighterOf({ character }).score += minutes * row.jifen;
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
  const { score } = fighterOf(player);
  const moChaoInfoList = [...holdings].map(([id, holding]) => stateOf(player, id, holding));
  const scores = { moChaoJiFen: score, total: score, moChaoJiFenList: rewardStates(player) };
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
        ...{ moChaoId: nest, attackRid: attacker.lid, attackSid: 1, attackUnionName: guildRecord(attacker).unionName },
        ...{ attackName: attacker.character.name, beAttackRid: defender, beAttackSid: 1, beAttackName: nameOf(zone, defender) },
        ...{ beAttackUnionName: '', moChaoResult: result, updateTime: time },
      }));
    player.send(327009, { type, moChaoRecordList });
  },
  327011(player, [id]: [number]) {
    const fighter = fighterOf(player);
    if (rewardStates(player).find(({ jiFenId }) => jiFenId === id)?.status !== Reward.ready) return;
    fighter.claimed.push(id);
    const { reward } = (player.zone.content.tables.mochaojifen as Record<number, { reward: string }>)[id]!;
    for (const [item, count] of splitCosts(reward)) gain(player, item, count);
    player.send(327012, { moChaoJiFen: fighter.score, moChaoJiFenList: rewardStates(player) });
  },
  327013(player) {
    const guilds = new Map<number, { unionId: number; unionName: string; score: number; hostId: number }>();
    for (const one of player.zone.online) {
      const { unionId, unionName } = guildRecord(one);
      const known = guilds.get(unionId) ?? { unionId, unionName, score: 0, hostId: 1 };
      if (unionId) guilds.set(unionId, { ...known, score: known.score + fighterOf(one).score });
    }
    player.send(
      327014,
      [...guilds.values()].sort((one, other) => other.score - one.score),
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

export const nestWarMoments: Moments = { passes: watch };
