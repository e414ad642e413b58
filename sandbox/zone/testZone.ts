import type { Cell } from '../../src/config/cm';
import { sampleContent } from '../content';
import { MORNING } from '../morning';
import type { Player } from './Player';
import { TestClient } from './testClient';
import { Zone } from './Zone';

/** A zone of the sample world. Its time stands still, except while a client waits for a word: no test depends on the machine's speed. */
export async function testZone(): Promise<Zone> {
  return new Zone(sampleContent().content, () => MORNING);
}

/** The same, with somebody who plays there from the beginning. */
export async function playedZone(account = '甲') {
  const zone = await testZone();
  const client = await TestClient.play(zone, account);
  return { zone, client, player: zone.online[0]! };
}

/** How much of an item somebody has in the bag. */
export function heldBy({ character, zone }: Player, name: string): number {
  const id = zone.content.id('item', name);
  return character.bag.reduce((sum, { itemId, count }) => sum + (itemId === id ? count : 0), 0);
}

/** A row of any table. */
export type AnyRow = Record<string, Cell>;
/** The rows below some value, however deep they lie; each has at least the number that leads to it. */
export function rowsBelow(value: unknown, id = 0): AnyRow[] {
  if (!value || typeof value !== 'object') return [];
  const parts = Object.entries(value);
  const isRow = parts.every(([, part]) => !part || typeof part !== 'object');
  return isRow ? [{ id, ...value }] : parts.flatMap(([key, part]) => rowsBelow(part, Number(key)));
}
