import type { PaintedSheet } from '../../engine/Clip';
import type { Canvas } from '../brush';
import { circle, fill, grad, line, within } from '../brush';
import type { Painting } from '../Painting';
import { COLORS } from '../palette';
import { FIGURES } from './figures';
import { ACTION } from './pose';

/** A whole person with the model numbers of what is worn; what is left out isn't worn. */
export interface Outfit {
  career: number;
  sex: number;
  body: number;
  hat?: number;
  weapon?: number;
  wing?: number;
  cloak?: number;
}

/** The layers of a person from the bottom to the top, for the facings 0 to 4. */
const ORDER = [
  ['weapon', 'body', 'hat', 'wing', 'cloak'],
  ['body', 'hat', 'weapon', 'wing', 'cloak'],
  ['wing', 'cloak', 'body', 'hat', 'weapon'],
  ['cloak', 'wing', 'body', 'weapon', 'hat'],
  ['cloak', 'wing', 'body', 'weapon', 'hat'],
] as const;

/** Draws a person with the foot point at 0 0, for pictures; in the world each layer is a sheet of its own. */
export function drawPerson(g: Canvas, outfit: Outfit, facing: number, action: number = ACTION.idle, t = 0): void {
  const mirrored = facing > 4;
  const side = mirrored ? 8 - facing : facing;
  for (const layer of ORDER[side]!) {
    const model = outfit[layer];
    if (model === undefined) continue;
    g.save();
    if (mirrored) g.scale(-1, 1);
    FIGURES[layer]({ model, career: outfit.career, sex: outfit.sex }).draw(g, action, t, side);
    g.restore();
  }
}

/** A person as a picture, `size` times as large as in the world. */
export function personPicture(outfit: Outfit, size: number, facing = 4): Painting {
  const { career, sex, body, hat, weapon, wing, cloak } = outfit;
  return {
    key: `person-${[career, sex, body, hat, weapon, wing, cloak, facing, size].join('-')}`,
    w: Math.ceil(150 * size),
    h: Math.ceil(134 * size),
    paint(g) {
      g.save();
      g.translate(75 * size, 108 * size);
      g.scale(size, size);
      drawPerson(g, outfit, facing);
      g.restore();
    },
  };
}

const BREATH = 6;

/** A person that stands and breathes, `size` times as large as in the world, with the foot point where its picture has it. */
export const standing = (key: string, outfit: Outfit, size: number): PaintedSheet => ({
  key,
  frames: BREATH,
  fps: 7,
  w: 150 * size,
  h: 134 * size,
  footX: 75 * size,
  footY: 108 * size,
  paint(g, frame) {
    g.translate(75 * size, 108 * size);
    g.scale(size, size);
    drawPerson(g, outfit, 4, ACTION.idle, frame / BREATH);
  },
});

/** The head of a career and sex in a lamp ring. */
export function drawPortrait(g: Canvas, x: number, y: number, r: number, career: number, sex: number): void {
  const ring = circle(x, y, r);
  const size = r / 22;
  fill(g, ring, grad(g, 0, y - r, 0, y + r, COLORS.lamp1, '#4A6B70'));
  within(g, ring, () => {
    g.translate(x, y + 52 * size);
    g.scale(size, size);
    drawPerson(g, { career, sex, body: 0 }, 4);
  });
  line(g, ring, COLORS.ink, 3);
  line(g, ring, COLORS.gilt, 1.5);
}
