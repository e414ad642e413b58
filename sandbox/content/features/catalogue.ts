/*
 * Writes the levels of each card's hero, its three pieces and the tiers of their set. The rows are
 * keyed by position in CARDS plus one, the same numbers the atlas entries use, so both must follow
 * one order.
 */
import type { Content } from '../Content';
import { CARDS, FIRST_CARD } from './cards';

const LEVELS = 10;
/** The three pieces of each hero: name, silhouette, what it is raised with. */
const PIECES = [
  ['星佩', 'gem-pendant', '灵羽'],
  ['星珠', 'dragon-orb', '赤晶'],
  ['星环', 'ring', '强化石'],
] as const;
const PIECE_LEVELS = 5;
const TIERS = 3;

/** What the heroes of the atlas give: called by their card, then raised. */
export function write(c: Content): void {
  const feather = c.id('item', '灵羽');
  c.refers('tuluLv', 'cost', 'item', 'cost');
  c.refers('tuluEquip', 'cost', 'item', 'cost');
  for (const [at, [name]] of CARDS.entries()) {
    // Level 0 is the calling and costs one copy of the card itself; later levels cost feathers.
    // 心月狐 at level 3 costs 6 feathers and gives 1#320|7#5|6#4, plus a playAttribute of 1#300.
    const row = (level: number) => ({
      cost: level ? `${feather}#${level * 2}` : `${FIRST_CARD + at}#1`,
      attribute: `1#${(level + 1) * (60 + at * 10)}|7#${level + 2}|6#${level + 1}`,
      ...(level >= 3 && { playAttribute: `1#${level * 100}` }),
    });
    c.row('tuluLv', at + 1, Object.fromEntries(Array.from({ length: LEVELS + 1 }, (_, level) => [level, row(level)])));
    const pieces = PIECES.map(([piece, icon, paid], slot) => {
      const step = (level: number) => ({
        typename: `${name}${piece}`,
        icon,
        cost: `${c.id('item', paid)}#${level * 5}`,
        attribute: `1#${level * 80}|7#${level * 3}`,
        ...(level >= 3 && { syatt: `1#${level * 60}` }),
      });
      return [slot + 1, Object.fromEntries(Array.from({ length: PIECE_LEVELS }, (_, i) => [i + 1, step(i + 1)]))];
    });
    c.row('tuluEquip', at + 1, Object.fromEntries(pieces));
    // The numeral is picked from a string of three characters, so more than three tiers would need
    // a longer string.
    const tier = (level: number) => ({ level, txt: `三件同辉，${'一二三'[level - 1]}重光`, type: 4, param: '5', limit: level });
    c.row('tuluEquipSuit', at + 1, Object.fromEntries(Array.from({ length: TIERS }, (_, i) => [i + 1, tier(i + 1)])));
  }
}
