import { afterEach, expect, test } from 'vitest';
import type { Cm } from '../config/cm';
import { cm, gd, goLive } from '../core/live';
import type { Gd } from '../data/gd';
import { SuitUtil } from './SuitUtil';

const before = { cm, gd };
afterEach(() => goLive(before));

const item: Record<number, object> = {
  11: { 22: '1#9&2', 23: 1 },
  12: { 22: '1', 23: 4 },
  14: { 23: 4 },
  21: { 22: '3', 23: 2 },
  22: { 22: '3', 23: 2 },
};
const equipsuit = { 1: { equipid: '11#12', cover: 2 }, 2: { equipid: '13#14' }, 3: { equipid: '21#22' } };

/** The player wears these items by slot; the unique id is the item id. */
function wear(pieces: Record<number, number>): void {
  const getEquipByPos = (slot: number) => pieces[slot] && { itemId: pieces[slot], lid: pieces[slot], config: item[pieces[slot]] };
  goLive({ gd: { player: { getEquipByPos } } as unknown as Gd, cm: { item, equipsuit } as unknown as Cm });
}

test.each([
  ['both pieces', { 1: 11, 4: 12 }, 1, 11, true],
  ['the partner of a suit that this one covers', { 1: 11, 4: 14 }, 1, 11, true],
  ['no partner', { 1: 11 }, 1, 11, false],
  ['another piece than the one asked for', { 1: 11, 4: 12 }, 1, 5, false],
  ['a ring whose partner is in the other place', { 2: 21, 9: 22 }, 2, 21, true],
  ['rings the other way round', { 2: 22, 9: 21 }, 9, 21, true],
  ['a single ring', { 2: 21 }, 2, 21, false],
])('%s', (_what, pieces, slot, lid, complete) => {
  wear(pieces as Record<number, number>);
  expect(SuitUtil.ifSuit(slot, lid)).toBe(complete);
});
