import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

const STAGE = 1313;
const CONTEST = 1;
/** The zone plays the three of the other server. */
const RIVALS = ['一剑霜寒', '月下听蝉', '山中人'];
const POINTS = 10;
const Camp = { own: 1, rivals: 2 } as const;
const kills = new WeakMap<Player, number>();
const Queue = { none: 0, waits: 1 } as const;
/** For which battle somebody waits; that of guilds is told in a way of its own. */
const queues = new WeakMap<Player, number>();
const GUILDS = 0;

/** Battles that can be bought, by their kind: a day's number, and what each costs. */
const CANYON = 15;
const OFFERS: Readonly<Record<number, { most: number; price: number }>> = {
  [CONTEST]: { most: 5, price: 100 },
  [CANYON]: { most: 5, price: 30 },
};
const INGOTS = 2;
const bought = new WeakMap<Player, Record<number, number>>();
const boughtOf = (player: Player, kind: number): number => bought.get(player)?.[kind] ?? 0;

function tellContest(player: Player): void {
  const playerBean = { rank: 0, dan: 0, stars: 0, roleName: player.character.name };
  const leftBuyCount = OFFERS[CONTEST]!.most - boughtOf(player, CONTEST);
  player.send(126018, { matchState: 0, leftBuyCount, playerBean, tokenExpirationTime: 0 });
}

/** The contest is over: who has beaten all three has won. */
function end(player: Player, won: boolean): void {
  const own = kills.get(player) ?? 0;
  const rivals = RIVALS.map((roleName, at) => ({
    ...{ roleId: at + 1, camp: Camp.rivals, roleName },
    ...{ killCount: Number(!won && at === 0), score: won ? 0 : POINTS },
  }));
  player.send(126016, {
    winCamp: won ? Camp.own : Camp.rivals,
    rankList: [{ roleId: player.lid, camp: Camp.own, roleName: player.character.name, killCount: own, score: POINTS * own }, ...rivals],
    winKillCount: won ? own : 1,
    loseKillCount: won ? 0 : own,
  });
  kills.delete(player);
}

/** Tells somebody on the stage how the contest stands. */
function showContest(player: Player): void {
  if (player.world.id !== STAGE) return;
  const own = kills.get(player) ?? 0;
  const rivals = RIVALS.map((roleName, at) => {
    return { rid: at + 1, heroId: 0, camp: Camp.rivals, exist: false, roleName, KillCount: 0, reliveCount: 0 };
  });
  const self = {
    rid: player.lid,
    heroId: 0,
    camp: Camp.own,
    exist: false,
    roleName: player.character.name,
    KillCount: own,
    reliveCount: 0,
  };
  player.send(126021, { selfTeamKillCount: own, otherTeamKillCount: 0, duplicateInfoBean: [self, ...rivals] });
}

/** Somebody has beaten a rival, or was beaten. */
export function countContest(player: Player, won: boolean): void {
  if (player.world.id !== STAGE) return;
  if (won) kills.set(player, (kills.get(player) ?? 0) + 1);
  showContest(player);
  if (!won || kills.get(player) === RIVALS.length) end(player, won);
}

/** For the contest the sample server has rivals at once; for battles of many the player waits, until it wants no more. */
function join(player: Player, kind: number): void {
  if (kind !== CONTEST) {
    queues.set(player, kind);
    return player.send(126002, { matchState: Queue.waits, matchType: kind });
  }
  if (player.world.id === STAGE) return;
  kills.delete(player);
  player.send(126037, Camp.own);
  player.zone.travel(player, STAGE);
}

/** The king contest needs other servers: nobody has a rank yet. */
export const kingHandlers: Handlers = {
  126001: (player, [kind]: [number]) => join(player, kind),
  353010(player) {
    queues.set(player, GUILDS);
    player.send(149003, Queue.waits);
  },
  126003(player) {
    const matchType = queues.get(player);
    queues.delete(player);
    if (matchType === GUILDS) player.send(149003, Queue.none);
    else player.send(126002, { matchState: Queue.none, matchType: matchType ?? CONTEST });
  },
  /** A team enters with whom it has. */
  126030: player => join(player, CONTEST),
  126017: tellContest,
  126023(player, [kind]: [number]) {
    const offer = OFFERS[kind];
    if (!offer || boughtOf(player, kind) >= offer.most || (player.character.coins[INGOTS] ?? 0) < offer.price) return;
    gain(player, INGOTS, -offer.price);
    bought.set(player, { ...bought.get(player), [kind]: boughtOf(player, kind) + 1 });
    if (kind === CONTEST) tellContest(player);
    else player.send(144008, { buyCount: boughtOf(player, kind) });
  },
  126024: player => player.send(126025, { rankBean: [] }),
};

export const kingMoments: Moments = { arrives: showContest, slays: player => countContest(player, true) };
