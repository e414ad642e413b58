import { distance } from './Body';
import type { Player } from './Player';
import type { World } from './World';

/** Where a flag stands, how near its takers must be, and the seconds that taking it lasts. */
export interface FlagRow {
  id: number;
  posX: number;
  posY: number;
  round: number;
  time: number;
  /** What holding it brings. */
  score: number;
  /** Only the flags of the race have one. */
  reward?: string;
}
const State = { free: 0, taking: 1, held: 2 } as const;

/** A flag belongs to the side that has stood beside it long enough. */
export interface Flag {
  readonly row: FlagRow;
  holder?: number;
  taker?: number;
  until: number;
}

export const plantFlags = ({ content }: World, isWanted: (row: FlagRow) => boolean = () => true, table = 'xiandao'): Flag[] =>
  Object.values(content.tables[table] as Record<number, FlagRow>)
    .filter(isWanted)
    .map(row => ({ row, until: 0 }));

/** Who stands at a flag: the side that takes it already, or another. */
function sideAt(world: World, { row, taker, holder }: Flag, sideOf: (player: Player) => number | undefined): number | undefined {
  const near = world.players.filter(player => player.alive && distance(player, { x: row.posX, y: row.posY }) <= row.round);
  const sides = near.map(sideOf).filter(side => side !== undefined && side !== holder);
  return sides.includes(taker) ? taker : sides[0];
}

/** Moves one flag on; true when something has changed. */
function moveFlag(world: World, flag: Flag, now: number, sideOf: (player: Player) => number | undefined): boolean {
  const side = sideAt(world, flag, sideOf);
  if (side !== undefined && side === flag.taker && now >= flag.until) Object.assign(flag, { holder: side, taker: undefined, until: 0 });
  else if (side !== flag.taker) Object.assign(flag, { taker: side, until: side ? now + 1000 * flag.row.time : 0 });
  else return false;
  return true;
}

/** What the client hears of it. */
export const flagRecord = ({ row, holder, taker, until }: Flag, nameOf: (side: number | undefined) => string) => ({
  cfgId: row.id,
  unionName: nameOf(holder),
  unionId: holder ?? 0,
  occupyUnionId: taker ?? 0,
  occupyTime: until,
  state: taker !== undefined ? State.taking : holder !== undefined ? State.held : State.free,
});

/** Sides gain by the flags that they hold. */
export class FlagWar {
  readonly scores = new Map<number, number>();
  private pays = 0;

  constructor(
    readonly flags: readonly Flag[],
    /** Milliseconds between two gains. */
    private readonly period: number,
    private readonly sideOf: (player: Player) => number | undefined,
  ) {}

  add(side: number, points: number): void {
    this.scores.set(side, (this.scores.get(side) ?? 0) + points);
  }
  /** True when a flag has changed. */
  move(world: World, now: number): boolean {
    return this.flags.filter(flag => moveFlag(world, flag, now, this.sideOf)).length > 0;
  }
  /** True when it was time; `gains` hears what each player has gained for his side. */
  pay(world: World, now: number, gains: (player: Player, points: number) => void): boolean {
    if (now < this.pays) return false;
    const isFirst = !this.pays;
    this.pays = now + this.period;
    if (isFirst) return false;
    for (const { holder, row } of this.flags) {
      if (holder === undefined) continue;
      this.add(holder, row.score);
      for (const player of world.players) if (this.sideOf(player) === holder) gains(player, row.score);
    }
    return true;
  }
  /** The sides with their points, the best first. */
  get ranks(): [side: number, points: number][] {
    return [...this.scores].sort(([, one], [, other]) => other - one);
  }
}
