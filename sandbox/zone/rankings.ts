import { splitNum } from '../../src/config/split';
import type { Character } from './Character';
import { postMore } from './mail';
import { isNeighbour } from './neighbours';
import type { Zone } from './Zone';

/** What somebody gets for his place: "id#count&id#count", or nothing. */
export interface Earned {
  character: Character;
  words: string;
  goods: string | undefined;
}

/** Neighbours stand in the rankings as they are: they earn nothing, and begin no season anew. */
export const contenders = ({ characters }: Zone): Character[] => characters.everybody.filter(one => !isNeighbour(one));

/**
 * Pays a ranking by letter when its round is over, wherever its people are then, and also when the zone slept meanwhile. `round` is the number
 * of the one that goes on now; it counts on from one to the next. True when one was over.
 */
export function closeRound(zone: Zone, title: string, round: number, earned: (over: number) => Earned[]): boolean {
  const { rounds } = zone.characters;
  const last = rounds[title];
  rounds[title] = round;
  if (last === undefined || round <= last) return false; // a clock that was set back ends nothing
  for (const { character, words, goods } of earned(last))
    if (goods && !isNeighbour(character)) postMore(zone, character, title, words, goods);
  return true;
}

/** What a place earns by rows of bands, "first#last"; rows of other kinds have none. */
export function bandReward(rows: unknown, place: number): string | undefined {
  return Object.values(rows as Record<number, { ranking?: string; reward: string }>).find(({ ranking }) => {
    const [first = 0, last = 0] = splitNum(ranking);
    return first <= place && place <= last;
  })?.reward;
}
