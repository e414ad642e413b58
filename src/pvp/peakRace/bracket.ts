import type { Long } from '../../net/Long';
import type { In } from '../../net/records';

/** A seat in the bracket; without a role id it is empty. */
export type Fighter = NonNullable<In<321002>['peakPanelList'][number]>;
/** An undecided match leaves its place open. */
export type Seat = Fighter | undefined;

/** Who meets whom. */
export interface MatchPair {
  role1?: Fighter;
  role2?: Fighter;
}
export type Match = MatchPair | undefined;

interface Round {
  winners: Seat[];
  pairs: Match[];
}

/** Two neighbours meet. Who has won more stages goes on, once he has won as many as this is the stage. */
export function play(seats: readonly Seat[], stage: number): Round {
  const pairs = Array.from({ length: Math.floor(seats.length / 2) }, (_, at): Match => {
    const [role1, role2] = [seats[2 * at], seats[2 * at + 1]];
    return role1 || role2 ? { role1, role2 } : undefined;
  });
  const winners = pairs.map((pair): Seat => {
    const [one = 0, other = 0] = [pair?.role1?.winCount, pair?.role2?.winCount];
    const winner = one > other ? pair?.role1 : other > one ? pair?.role2 : undefined;
    return winner && winner.winCount >= stage ? winner : undefined;
  });
  return { winners, pairs };
}

const BLOCK = 16;
const blocksOf = (list: readonly Fighter[]): Fighter[][] =>
  Array.from({ length: Math.ceil(list.length / BLOCK) }, (_, block) => list.slice(block * BLOCK, (block + 1) * BLOCK));

export interface Bracket {
  /** The fighters by block, and the two stages that each block plays for itself. */
  blocks: { fighters: Fighter[]; first: Round; second: Round }[];
  /** The stages 3 to 6, which the blocks play together. */
  finals: readonly [Round, Round, Round, Round];
}

/** The whole race of a group, as far as it is decided. */
export function bracketOf(list: readonly Fighter[]): Bracket {
  const blocks = blocksOf(list).map(fighters => {
    const first = play(fighters, 1);
    return { fighters, first, second: play(first.winners, 2) };
  });
  const third = play(
    blocks.flatMap(({ second }) => second.winners),
    3,
  );
  const fourth = play(third.winners, 4);
  const fifth = play(fourth.winners, 5);
  return { blocks, finals: [third, fourth, fifth, play(fifth.winners, 6)] };
}

/** Whom a fighter meets in the last stage that he has reached. */
export function opponentOf({ blocks, finals }: Bracket, own: Long): Seat {
  const matches = [...blocks.flatMap(({ first }) => first.pairs), ...blocks.flatMap(({ second }) => second.pairs)];
  const ownMatch = [...matches, ...finals.flatMap(({ pairs }) => pairs)].findLast(
    match => match?.role1?.rid.equals(own) || match?.role2?.rid.equals(own),
  );
  return ownMatch?.role1?.rid.equals(own) ? ownMatch.role2 : ownMatch?.role1;
}
