import { splitCosts } from '../../src/config/split';
import { SPOILS } from '../content/features/showdowns';
import { deedsOf } from './activity';
import { Camp } from './Body';
import { asPrize, gain, pay, unpack } from './bag';
import { settledOwner } from './bosses';
import { monthOf } from './calendar';
import { canyon } from './canyon';
import { HEROES, POINTS, payFor, scoreOf, theirScore } from './contestants';
import { guildRecord } from './guild';
import { hindrance, type Rules, startMatch, sumOf } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import { closeRound, contenders } from './rankings';
import { refuse } from './refuse';
import { tellForLong } from './retold';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    king?: King;
  }
}

/** Rank and stars in the king contest, the highest rank that was reached, and how the season before has ended. */
interface King {
  dan: number;
  stars: number;
  best: number;
  fights?: number;
  last?: { place: number; dan: number; star: number };
}

/** The battles between servers, by their kind; that of guilds is asked for in a way of its own. */
const Kind = { contest: 1, island: 5, canyon: 15, guilds: 0 } as const;
/** Who waits for a battle meets the figures of the zone after this time. */
const WAIT = 2000;
const Queue = { none: 0, waits: 1 } as const;
const queues = new WeakMap<Player, { kind: number; since: number }>();

const SERVER = '沧浪二服';
const GUILDS = ['云海阁', '长风盟', '断桥残雪堂', '不夜城'];
const STEP = 3;
const HIGHEST = 4;
const newKing = (): King => ({ dan: 0, stars: 0, best: 0 });
const kingOf = ({ character }: Player): King => (character.king ??= newKing());
/** A victory brings a star, a defeat takes one; full stars lead to the next rank, which pays once. */
function moveKing(player: Player, won: boolean): void {
  const own = kingOf(player);
  own.fights = (own.fights ?? 0) + 1;
  own.stars = Math.max(0, own.stars + (won ? 1 : -1));
  if (own.stars < STEP || own.dan >= HIGHEST) return;
  Object.assign(own, { dan: own.dan + 1, stars: 0 });
  if (own.dan <= own.best) return;
  own.best = own.dan;
  const { rankReachReward } = player.zone.content.tables.pvpladderRank![own.dan] as { rankReachReward: string };
  for (const [itemId, count] of splitCosts(rankReachReward)) gain(player, itemId, count);
}
const kings = ({ characters }: Zone) =>
  characters.everybody
    .flatMap(({ id, name, sex, king }) => (king?.dan || king?.stars ? [{ id, roleName: name, sex, dan: king.dan, star: king.stars }] : []))
    .sort((one, other) => other.dan - one.dan || other.star - one.star);
const lastKings = ({ characters }: Zone) =>
  characters.everybody
    .flatMap(({ id, name, sex, king }) => (king?.last ? [{ id, roleName: name, sex, ...king.last }] : []))
    .sort((one, other) => one.place - other.place);

/** Each day pays everybody who fights in the season for his rank; the month ends the season, which pays for places and ranks. */
function payKings(zone: Zone): void {
  const { pvpladderRank, pvpladderRankReward } = zone.content.tables as unknown as {
    pvpladderRank: Record<number, { name: string; dayReward: string; seasonReward: string }>;
    pvpladderRankReward: Record<number, { item: string }>;
  };
  const fighters = contenders(zone).flatMap(character => {
    const { king } = character;
    return king?.fights || king?.best || king?.stars ? [{ character, king, dan: pvpladderRank[king.dan]! }] : [];
  });
  closeRound(zone, '王者争霸每日奖励', zone.midnight, () =>
    fighters.map(({ character, dan: { name, dayReward: goods } }) => ({ character, words: `你的段位：${name}。`, goods })),
  );
  closeRound(zone, '王者争霸赛季奖励', monthOf(zone.now), () => {
    const places = new Map(kings(zone).map(({ id }, at) => [id, at + 1]));
    const earned = fighters.map(({ character, king, dan: { name, seasonReward } }) => {
      const place = places.get(character.id) ?? 0;
      const goods = [pvpladderRankReward[place]?.item, seasonReward].filter(Boolean).join('&');
      character.king = { ...newKing(), ...(place && { last: { place, dan: king.dan, star: king.stars } }) };
      return { character, words: `赛季已经结束，你的段位是${name}，${place ? `名列第 ${place}` : '未上榜'}。`, goods };
    });
    return earned;
  });
}

const RIVALS = HEROES.slice(0, 3);
const contest: Rules = {
  map: 1313,
  rivals: RIVALS,
  leaves: true,
  show(player, match) {
    const fighter = { heroId: 0, exist: false, KillCount: 0, reliveCount: 0 };
    const own = sumOf(match, 'kills');
    player.send(126021, {
      selfTeamKillCount: own,
      otherTeamKillCount: sumOf(match, 'falls'),
      duplicateInfoBean: [
        { ...fighter, rid: player.lid, camp: Camp.own, roleName: player.character.name, KillCount: own },
        ...RIVALS.map((roleName, at) => ({ ...fighter, rid: at + 1, camp: Camp.rivals, roleName })),
      ],
    });
  },
  settle(match, won) {
    const [kills, falls] = [sumOf(match, 'kills'), sumOf(match, 'falls')];
    for (const player of match.fighters.keys()) moveKing(player, won);
    const rivals = RIVALS.map((roleName, at) => ({
      roleId: at + 1,
      camp: Camp.rivals,
      roleName,
      killCount: at ? 0 : falls,
      score: at ? 0 : POINTS * falls,
    }));
    return player => {
      const { lid: roleId, character } = player;
      player.send(126016, {
        winCamp: won ? Camp.own : Camp.rivals,
        rankList: [{ roleId, camp: Camp.own, roleName: character.name, killCount: kills, score: scoreOf(match) }, ...rivals],
        winKillCount: won ? kills : falls,
        loseKillCount: won ? falls : kills,
      });
    };
  },
};

const island: Rules = {
  map: 1316,
  rivals: HEROES,
  leads: match => scoreOf(match) > theirScore(match),
  show: (player, match) => player.send(126008, { selfScore: scoreOf(match), enemyScore: theirScore(match) }),
  settle(match, won) {
    payFor(match, won);
    return player => {
      const own = { roleName: player.character.name, serverName: '', score: scoreOf(match), camp: Camp.own };
      const rivals = HEROES.map((roleName, at) => ({ roleName, serverName: SERVER, score: at ? 0 : theirScore(match), camp: Camp.rivals }));
      // Who runs away before anybody has fallen has lost all the same.
      const all = won ? [own, ...rivals] : [rivals[0]!, own, ...rivals.slice(1)];
      const rankList = all.sort((one, other) => other.score - one.score).map((one, at) => ({ rank: at + 1, ...one }));
      tellForLong(player, 126007, { rankList });
      player.send(126009, { rankList });
    };
  },
};

const guilds: Rules = {
  map: 1318,
  rivals: HEROES,
  leads: match => scoreOf(match) > theirScore(match),
  show(player, match) {
    const { unionId, unionName } = guildRecord(player);
    const others = GUILDS.map((name, at) => ({
      unionId: at + 1,
      unionName: name,
      score: at ? POINTS * (GUILDS.length - at) : theirScore(match),
    }));
    player.send(149009, { selfScore: scoreOf(match), enemyScore: theirScore(match), endTime: Math.floor(match.world.ends / 1000) });
    tellForLong(player, 149011, [{ unionId, unionName, score: scoreOf(match) }, ...others]);
  },
  settle(match, won) {
    const itemBean = (player: Player) => (won ? unpack(player, SPOILS) : []).map(asPrize);
    const paid = new Map([...match.fighters.keys()].map(player => [player, itemBean(player)]));
    return player =>
      player.send(71012, {
        duplicateId: guilds.map,
        success: won,
        itemBean: paid.get(player)!,
        dropType: 0,
        ...settledOwner(player),
        isShowOwner: 1,
      });
  },
};

const battles: Readonly<Record<number, Rules>> = {
  [Kind.contest]: contest,
  [Kind.island]: island,
  [Kind.canyon]: canyon,
  [Kind.guilds]: guilds,
};

declare module './activity' {
  interface Deeds {
    /** Battles of a kind that were fought today, and those that were bought. */
    battles?: Record<number, { fought: number; bought: number }>;
  }
}
/** Battles of a day where more can be bought. */
const FREE = 5;
/** How many more, and what each costs. */
const OFFERS: Readonly<Record<number, { most: number; price: number }>> = {
  [Kind.contest]: { most: 5, price: 100 },
  [Kind.canyon]: { most: 5, price: 30 },
};
const INGOTS = 2;
const battlesOf = (player: Player, kind: number) => ((deedsOf(player).battles ??= {})[kind] ??= { fought: 0, bought: 0 });
const boughtOf = (player: Player, kind: number): number => battlesOf(player, kind).bought;

function tellContest(player: Player): void {
  const { dan, stars } = kingOf(player);
  const rank = kings(player.zone).findIndex(({ id }) => id === player.lid) + 1;
  player.send(126018, {
    matchState: Number(queues.get(player)?.kind === Kind.contest),
    tokenExpirationTime: 0,
    leftBuyCount: OFFERS[Kind.contest]!.most - boughtOf(player, Kind.contest),
    playerBean: { rank, dan, stars, roleName: player.character.name },
  });
}

function tellQueue(player: Player, matchType: number, state: number): void {
  if (matchType === Kind.guilds) player.send(149003, state);
  else player.send(126002, { matchState: state, matchType });
}
function join(player: Player, kind: number): void {
  if (!battles[kind]) return refuse(player, '敬请期待');
  const why = hindrance(player);
  if (why) return refuse(player, `你${why}`);
  if (OFFERS[kind] && battlesOf(player, kind).fought >= FREE + boughtOf(player, kind)) return refuse(player, '今日匹配次数已用完');
  queues.set(player, { kind, since: player.zone.now });
  tellQueue(player, kind, Queue.waits);
}
function stopWaiting(player: Player): void {
  const { kind = Kind.contest } = queues.get(player) ?? {};
  queues.delete(player);
  tellQueue(player, kind, Queue.none);
}
/** Nobody is called away from another fight: he waits on meanwhile. */
function meet(world: World, now: number): void {
  for (const player of world.players) {
    const queue = queues.get(player);
    if (!queue || now < queue.since + WAIT || hindrance(player)) continue;
    stopWaiting(player);
    battlesOf(player, queue.kind).fought++;
    startMatch(battles[queue.kind]!, [player]);
  }
}

const OPEN = 1;

export const kingHandlers: Handlers = {
  126001: (player, [kind]: [number]) => join(player, kind),
  353010: player => join(player, Kind.guilds),
  126003: stopWaiting,
  /** A team enters with whom it has. */
  126030: player => join(player, Kind.contest),
  126017: tellContest,
  126023(player, [kind]: [number]) {
    const offer = OFFERS[kind];
    if (!offer || boughtOf(player, kind) >= offer.most) return refuse(player, '今日购买次数已用完');
    if (!pay(player, `${kind === Kind.contest ? 1 : INGOTS}#${offer.price}`)) return;
    battlesOf(player, kind).bought++;
    if (kind === Kind.contest) tellContest(player);
    else player.send(144008, { buyCount: boughtOf(player, kind) });
  },
  /** The ranking of this season, or of the one before. */
  126024(player, [season]: [number]) {
    const dress = { fashionCloth: 0, fashionWeapon: 0, dunpai: 0, head: 0, veil: 0 };
    player.send(126025, { rankBean: (season === 1 ? kings : lastKings)(player.zone).map(king => ({ ...king, ...dress })) });
  },
};

export const kingMoments: Moments = {
  passes: meet,
  goesOn: payKings,
  logsIn(player) {
    player.send(126010, OPEN);
    const queue = queues.get(player);
    if (queue) tellQueue(player, queue.kind, Queue.waits);
  },
};
