import { Camp } from './Body';
import { HEROES, payFor, scoreOf } from './contestants';
import { type Flag, FlagWar } from './flags';
import { type Match, type Rules, sumOf } from './matches';
import type { Player } from './Player';
import { tellForLong } from './retold';

/** Who has so many points has won. A stronghold brings some every ten seconds. */
const FULL = 300;
const PERIOD = 10_000;
const Taking = { round: 3, time: 8, score: 5 } as const;
/** The rivals hold one from the beginning. */
const THEIRS = 1;

interface Stronghold {
  id: number;
  x: number;
  y: number;
}
interface Battle {
  war: FlagWar;
  /** The one that the fighters are taking. */
  taken?: Flag;
}
const battles = new WeakMap<Match, Battle>();

function battleOf(match: Match): Battle {
  const known = battles.get(match);
  if (known) return known;
  const rows = Object.values(match.world.content.tables.kuafuduodian as Record<number, Stronghold>);
  const flags = rows.map(
    ({ id, x: posX, y: posY }): Flag => ({
      row: { id, posX, posY, ...Taking },
      holder: id === THEIRS ? Camp.rivals : undefined,
      until: 0,
    }),
  );
  const battle: Battle = { war: new FlagWar(flags, PERIOD, () => Camp.own) };
  battles.set(match, battle);
  return battle;
}

const heldBy = (match: Match, camp: number): number => battleOf(match).war.scores.get(camp) ?? 0;
/** Whoever strikes all others down has reached the full score. */
const ours = (match: Match): number => (sumOf(match, 'kills') >= HEROES.length ? FULL : scoreOf(match) + heldBy(match, Camp.own));
const theirs = (match: Match): number => (sumOf(match, 'falls') ? FULL : heldBy(match, Camp.rivals));

const ranksOf = (player: Player, match: Match, end: boolean) => ({
  playerInfoBeans: [
    { rid: player.lid, roleName: player.character.name, killCount: sumOf(match, 'kills'), team: Camp.own, score: ours(match) },
    ...HEROES.map((roleName, at) => ({
      rid: at + 1,
      roleName,
      killCount: at ? 0 : sumOf(match, 'falls'),
      team: Camp.rivals,
      score: at ? 0 : theirs(match),
    })),
  ],
  end,
});

function show(player: Player, match: Match): void {
  const { flags } = battleOf(match).war;
  player.send(
    144001,
    flags.map(({ row, holder = 0 }) => ({ lid: row.id, belong: holder })),
  );
  tellForLong(player, 144006, ranksOf(player, match, false));
  player.send(144003, { redScore: ours(match), blueScore: theirs(match) });
  tellForLong(player, 144009, { score: ours(match), killCount: sumOf(match, 'kills'), rank: 1 });
}

/** A bar over the fighters tells how long a stronghold still has to be held. */
function tellTaking({ world }: Match, battle: Battle): void {
  const taken = battle.war.flags.find(({ taker }) => taker !== undefined);
  if (taken === battle.taken) return;
  battle.taken = taken;
  for (const player of world.players) {
    if (taken) player.send(144010, { belong: taken.holder ?? 0, process: 0, targetProcess: 1000 * Taking.time });
    else player.send(144011);
  }
}

/** The battle for the strongholds of the canyon: who holds them gains points. */
export const canyon: Rules = {
  map: 1317,
  rivals: HEROES,
  show,
  passes(match, now) {
    const battle = battleOf(match);
    const isMoved = battle.war.move(match.world, now);
    const isPaid = battle.war.pay(match.world, now, () => {});
    if (isMoved) tellTaking(match, battle);
    if (isMoved || isPaid) for (const player of match.world.players) show(player, match);
    if (ours(match) >= FULL) return true;
    return theirs(match) >= FULL ? false : undefined;
  },
  leads: match => ours(match) > theirs(match),
  settle(match, won) {
    payFor(match, won);
    return player => player.send(144006, ranksOf(player, match, true));
  },
};
