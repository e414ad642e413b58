import type { PaintedSheet } from '../engine/Clip';
import { type Canvas, fill, glow, grad, hills, line, within } from './brush';
import { LOOPS } from './motion';
import { COLORS } from './palette';

const W = 120;
const H = 130;
const FOOT = { x: 60, y: 104 };
const FRAMES = 12;

const shell = (): Path2D => new Path2D('M0 -88C20 -88 36 -58 36 -34C36 -12 20 0 0 0C-20 0 -36 -12 -36 -34C-36 -58 -20 -88 0 -88Z');
/** What is left of a broken one. */
const half = (): Path2D => new Path2D('M-36 -38L-24 -28L-14 -42L-2 -26L10 -42L22 -28L36 -38C37 -14 20 0 0 0C-20 0 -37 -14 -36 -38Z');

/** A paper egg with a lamp in it, painted with the hills of the game. */
function egg(g: Canvas, outline: Path2D, colors: readonly [string, string]): void {
  line(g, outline, COLORS.ink, 5);
  fill(g, outline, grad(g, 0, -88, 0, 0, ...colors), 8);
  within(g, outline, () => {
    g.globalAlpha = 0.5;
    hills(g, -40, -52, 80, 52, ['#C98A3A', '#A9562A', '#7A3320'], 2, 0.8);
  });
  line(g, outline, COLORS.lamp0, 1.4, 0.9);
}

/** An egg that waits to be smashed: its lamp breathes. Or its lower half, in which the prize lies. */
export function eggClip(isBroken: boolean): PaintedSheet {
  return {
    key: `clip:egg:${isBroken}`,
    frames: isBroken ? 1 : FRAMES,
    fps: (FRAMES * 1000) / LOOPS.lamp.ms,
    w: W,
    h: H,
    footX: FOOT.x,
    footY: FOOT.y - 44,
    additive: false,
    paint(g, frame) {
      g.save();
      g.translate(FOOT.x, FOOT.y);
      if (isBroken) egg(g, half(), ['#B9AE93', '#8A7A62']);
      else {
        glow(g, 0, -44, 56, COLORS.lamp1, 0.5 - 0.2 * Math.cos((2 * Math.PI * frame) / FRAMES));
        egg(g, shell(), [COLORS.lamp0, '#EDB866']);
      }
      g.restore();
    },
  };
}
