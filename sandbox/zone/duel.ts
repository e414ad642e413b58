import type { DuelPointRow } from '../../src/pvp/duel/schedule';
import { unpack } from './bag';
import { guildRecord } from './guild';
import { enclosed } from './mail';
import { beginAtHome, goHome } from './matches';
import type { Moments } from './moments';
import type { Player } from './Player';
import { closeRound } from './rankings';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    /** What the role has won in duels, and on which day: each has its own ranking. */
    duels?: { day: number; score: number };
  }
}

/** A squad of the duel: the zone lets everybody fight alone. */
interface Squad {
  point: number;
}
const squads = new WeakMap<Zone, Map<number, Squad>>();
const squadsOf = (zone: Zone): Map<number, Squad> => squads.get(zone) ?? squads.set(zone, new Map()).get(zone)!;
const squadOf = ({ zone, lid }: Player): Squad | undefined => squadsOf(zone).get(lid);

const memberOf = (player: Player) => {
  const { name, career, sex, level } = player.character;
  return { memberId: player.lid, name, union: guildRecord(player).unionName, career, sex, level, attack: 1000 * level, online: true };
};
const tellSquad = (player: Player): void => {
  const squad = squadOf(player);
  const own = squad
    ? { teamId: player.lid, index: squad.point, teamInfoList: [memberOf(player)] }
    : { teamId: 0, index: 0, teamInfoList: [] };
  player.send(330002, { ...own, hasInviteRisList: [] });
};
const holderOf = (zone: Zone, point: number): number | undefined => [...squadsOf(zone)].find(([, squad]) => squad.point === point)?.[0];
/** Who holds a point. */
function tellPoint(player: Player, [level, index]: [number, number]): void {
  const holder = player.zone.online.find(({ lid }) => lid === holderOf(player.zone, index));
  player.send(330013, { level, index, teamId: holder?.lid ?? 0, teamInfoList: holder ? [memberOf(holder)] : [], totalAtk: 0 });
}
const points = ({ zone }: Player): DuelPointRow[] => Object.values(zone.content.tables.kfpkpoint as Record<number, DuelPointRow>);

/** The map on which the holders of a point fight, and in whose class the client shows how the boss fares. */
const REALM = 1314;
const WHOLE = 10_000;
/** Who shares the points: alone, a server pays winners and losers alike. */
const SERVERS = [1, 2, 3];
const OWN_CAMP = 1;
/** Whose the boss is when the player doesn't get it. */
const RIVAL = '一剑霜寒';

/** How the boss and its owner fare was told last. */
const told = new WeakMap<World, string>();
/** Nobody else has come: the boss is the squad's own. */
function tellDuel(player: Player): void {
  const [boss] = player.world.monsters;
  const { lid, x, y, character, hp, attributes } = player;
  const owner = { ownerId: lid, name: character.name, group: OWN_CAMP, unionName: '1' };
  const hpPer = Math.ceil((WHOLE * hp) / attributes[1]);
  // 0 would say nothing new.
  const monHpPer = boss ? Math.max(1, Math.ceil((WHOLE * boss.hp) / boss.facts.hp)) : 0;
  const news = [hpPer, monHpPer].join();
  if (told.get(player.world) === news) return;
  told.set(player.world, news);
  player.send(330021, { x, y, hpPer, ...owner, monHpPer, monId: boss?.monsterId ?? 0 });
}
function showDuel(player: Player): void {
  if (player.world.id !== REALM) return;
  told.delete(player.world);
  player.send(126037, OWN_CAMP);
  tellDuel(player);
}
/** What a duel is worth to the winner, by the rank of the point, and to the loser. */
const SCORE = { won: 10, lost: 5 } as const;
const FIRST_SERVER = 1;
const duelists = ({ characters }: Zone, day: number) =>
  characters.everybody
    .flatMap(character => (character.duels?.day === day ? [{ character, score: character.duels.score }] : []))
    .sort((one, other) => other.score - one.score);

const sumOf = (all: readonly { score: number }[]): number => all.reduce((sum, { score }) => sum + score, 0);

/** An evening of duels is paid at midnight: each for his place, and for that of his server, which stands alone here. */
function payEvening(zone: Zone): void {
  const rows = Object.values(zone.content.tables.kfpkrank as Record<number, { type: number; reward: number }>);
  const [servers, players] = [1, 2].map(kind => rows.filter(({ type }) => type === kind).map(({ reward }) => enclosed(zone, reward)));
  closeRound(zone, '对决排行奖励', zone.midnight, day =>
    duelists(zone, day).map(({ character }, at) => ({
      character,
      words: `昨晚的对决你名列第 ${at + 1}，本服名列第 ${FIRST_SERVER}。`,
      goods: [players![at], servers![FIRST_SERVER - 1]].filter(Boolean).join('&'),
    })),
  );
}

/** How long the winner may pick up what the boss has dropped. */
const STAYS = 10_000;
const leaves = new WeakMap<Player, number>();

/** The duel is decided: the point pays, more to the owner of the boss. */
function end(player: Player, won: boolean): void {
  const squad = squadOf(player);
  const point = points(player).find(({ id }) => id === squad?.point);
  if (player.world.id !== REALM || !squad || !point) return;
  squad.point = 0;
  const { character, zone } = player;
  const { day, score } = character.duels ?? { day: 0, score: 0 };
  const gained = won ? SCORE.won * point.rank : SCORE.lost;
  character.duels = { day: zone.midnight, score: gained + (day === zone.midnight ? score : 0) };
  const itemBean = unpack(player, won ? point.winShow : point.loseShow);
  const tell = () => player.send(330020, { bossOwnerName: [won ? player.character.name : RIVAL], itemBean, dropType: Number(won) });
  player.world.finish(player.zone.now);
  if (!won) return goHome(player, tell);
  leaves.set(player, player.zone.now + STAYS);
  player.conclude(tell);
}
function duelOn(world: World, now: number): void {
  if (world.id !== REALM) return;
  for (const player of world.players) {
    tellDuel(player);
    if (now >= (leaves.get(player) ?? Number.POSITIVE_INFINITY)) player.zone.travel(player, player.zone.home);
  }
}

export const duelHandlers: Handlers = {
  330007: tellSquad,
  330008(player) {
    squadsOf(player.zone).delete(player.lid);
    tellSquad(player);
  },
  330009(player) {
    const duelPoints = points(player).map(({ id, rank }) => ({
      level: rank,
      index: id,
      num: Number(holderOf(player.zone, id) !== undefined),
    }));
    const all = duelists(player.zone, player.zone.midnight);
    const selfScore = all.find(({ character }) => character === player.character)?.score ?? 0;
    player.send(330010, { duelPoints, crossGroup: SERVERS, selfScore, totalScore: sumOf(all) });
  },
  /** Takes a point that nobody holds. */
  330011(player, [level, index]: [number, number]) {
    const squad = squadOf(player);
    if (!squad) return;
    if (holderOf(player.zone, index) !== undefined) return refuse(player, '该据点已有队伍');
    squad.point = index;
    tellSquad(player);
    player.send(330014, { level, index });
    tellPoint(player, [level, index]);
  },
  330012: tellPoint,
  /** Whoever holds a point may enter. */
  330015(player) {
    if (!squadOf(player)?.point) return;
    leaves.delete(player);
    player.zone.travel(player, REALM);
  },
  330016(player) {
    squadsOf(player.zone).set(player.lid, { point: 0 });
    tellSquad(player);
  },
  330017(player) {
    const all = duelists(player.zone, player.zone.midnight);
    player.send(330018, {
      duelRank: all.map(({ character: { id: rid, name }, score }) => ({ rid, name: `${FIRST_SERVER}.${name}`, score })),
      serverRank: all.length ? [{ sid: FIRST_SERVER, score: sumOf(all) }] : [],
    });
  },
};

/** Who stays away holds no point any more, and finds himself at home when he comes back from a duel. */
export const duelMoments: Moments = {
  vanishes: ({ zone, lid }) => void squadsOf(zone).delete(lid),
  enters: player => void (player.character.map === REALM && !squadOf(player) && beginAtHome(player)),
  arrives: showDuel,
  slays: player => end(player, true),
  loses: player => end(player, false),
  passes: duelOn,
  goesOn: payEvening,
};
