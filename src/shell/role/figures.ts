import type { Canvas } from '../../art/brush';
import { letters } from '../../art/lettering';
import type { Painting } from '../../art/Painting';
import { COLORS } from '../../art/palette';
import { sigil } from '../../art/world/effects/light';
import { personPicture, standing } from '../../art/world/people';
import { sheetPainter } from '../../art/world/sheetPainter';
import type { PaintedSheet } from '../../engine/Clip';
import { getCareerName } from '../../util/logic/names';

/** How much larger than in the world the figures are painted, and the size of the chosen one. */
const SIZE = 3;
export const LEAD = 3.7 / SIZE;

const outfit = (career: number, sex: number) => ({ career, sex, body: 0, weapon: 1, wing: career === 1 ? 0 : undefined });

/** A role that stands and breathes, its foot point on the origin. */
export function breathing(key: string, career: number, sex: number): PaintedSheet {
  const role = [key, outfit(career, sex), SIZE] as const;
  return { ...standing(...role), beside: resolution => sheetPainter.paint({ name: 'standing', args: [...role], resolution }) };
}

export const still = (career: number, sex: number): Painting => personPicture(outfit(career, sex), SIZE);
/** The foot point within a still picture. */
export const STILL_FOOT = [75 * SIZE, 108 * SIZE] as const;

/** The light of the ring reaches twice as far as the ring. */
const RING = { w: 540, h: 168 };

function drawRing(g: Canvas, size: number, t: number): void {
  g.translate(RING.w / 2, RING.h / 2);
  g.scale(1, 0.3);
  sigil(g, 0, 0, 130 * size, t, COLORS.lamp1);
}

const ring = (key: string, frames: number, fps: number, size: (t: number) => number): PaintedSheet => ({
  key,
  frames,
  fps,
  ...RING,
  footX: RING.w / 2,
  footY: RING.h / 2,
  additive: true,
  paint: (g, frame) => drawRing(g, size(frame / frames), frame / frames),
});

/** The ring where a new role will stand. */
export const stillRing: Painting = { key: 'role-ring', ...RING, paint: g => drawRing(g, 1, 0.05) };

/** The ring on the ground under the chosen role, and how it opens. */
export const turningRing = (key: string): PaintedSheet => ring(key, 8, 6, () => 1);
export const openingRing = (key: string): PaintedSheet => ring(key, 6, 16, t => 0.3 + 0.8 * t);

/** A career's name on its row: dark on the lit one. */
export const careerWord = (career: number, chosen: boolean): Painting => ({
  key: `career-${career}-${chosen}`,
  w: 68,
  h: 40,
  paint: g => void letters(g, getCareerName(career), 0, 20, { size: 27, align: 'left', color: chosen ? COLORS.lampInk : COLORS.ivory }),
});
