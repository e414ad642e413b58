import type { Content } from '../Content';
import { CARDS, FIRST_CARD } from './starcards';

const LEVELS = 10;

/** What the heroes of the atlas give: called by their card, then raised. */
export function write(c: Content): void {
  const feather = c.id('item', '灵羽');
  c.refers('tuluLv', 'cost', 'item', 'cost');
  for (const at of CARDS.keys()) {
    const row = (level: number) => ({
      cost: level ? `${feather}#${level * 2}` : `${FIRST_CARD + at}#1`,
      attribute: `1#${(level + 1) * (60 + at * 10)}|7#${level + 2}|6#${level + 1}`,
      ...(level >= 3 && { playAttribute: `1#${level * 100}` }),
    });
    c.row('tuluLv', at + 1, Object.fromEntries(Array.from({ length: LEVELS + 1 }, (_, level) => [level, row(level)])));
  }
}
