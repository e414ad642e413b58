import type { Box } from '../figures';
import type { Part } from '../parts';
import { ACTION, isMoving } from '../pose';

/** Three colours of a creature: its main colour, a lighter one and the light that shines through. */
export type Skin = readonly [main: string, light: string, lit: string];

/** One kind of creature. Each has one feature that is read at 100 px: horns, flags, eight legs, a dome, a fan of tails. */
export interface Creature {
  parts(action: number, t: number, skin: Skin): Part[];
  /** Heads end below the life bar, 80 px above the foot point; only horns, plumes and wing tips may stand behind it. */
  scale?: number;
  /** Half the width of its shadow; 22 when it says nothing. */
  shadow?: number;
  /** The room that its pictures need; enough for most when it says nothing. */
  box?: Box;
}

/** How far an attack moves a creature forward. */
export const lunge = (action: number, t: number, reach = 16): number => (action === ACTION.attack ? Math.sin(t * Math.PI) * reach : 0);

/** A length that counts only while the creature moves. */
export const whenMoving = (action: number, length: number): number => (isMoving(action) ? length : 0);
