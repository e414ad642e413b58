import { FACINGS } from '../../src/data/MapGrid';

/** Something that stands on a map, in cells. Every body has a number that no other thing in the zone has. */
export interface Body {
  readonly kind: 'player' | 'monster' | 'npc' | 'drop' | 'pet';
  readonly lid: number;
  x: number;
  y: number;
  dir: number;
}

/** The sides of a match: players stand together, whoever meets them is on the other one. */
export const Camp = { own: 1, rivals: 2 } as const;

/** How many steps lie between two bodies; a diagonal one counts as one. */
export const distance = (a: { x: number; y: number }, b: { x: number; y: number }): number =>
  Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));

/** The facing from one cell to another; `old` when they are the same. */
export function facing(from: { x: number; y: number }, to: { x: number; y: number }, old = 4): number {
  const dir = FACINGS.findIndex(([x, y]) => x === Math.sign(to.x - from.x) && y === Math.sign(to.y - from.y));
  return dir < 0 ? old : dir;
}

export const stepFrom = ({ x, y }: { x: number; y: number }, dir: number): [number, number] => [x + FACINGS[dir]![0], y + FACINGS[dir]![1]];
