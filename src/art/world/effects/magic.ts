/*
 * Draws five effects of pure light, each worked out from `t` and one colour. Everything runs
 * inside `additive`, which restores the canvas afterwards, so changes to alpha or line style don't
 * leak out. The colour must be written as six hex digits, because some effects append two more for
 * its opacity. Loose pieces get their places from `scatter`, and so keep them from frame to frame.
 */
import type { Canvas } from '../../brush';
import { fill, glow, grad, line } from '../../brush';
import { oval, TAU } from '../parts';
import { additive, fade, groundRing, scatter, sigil } from './light';

/** A ball of light with its tail, flying to the right; it is turned into the direction of its flight. */
export function bullet(g: Canvas, t: number, color: string): void {
  additive(g, () => {
    glow(g, 0, 0, 26, color, 0.7);
    for (const [half, length, alpha] of [
      [9, 62, 0.5],
      [5.5, 46, 0.7],
    ] as const) {
      // Two whole waves fit into `t` from 0 to 1, so the loop closes without a jump; `half` also
      // shifts the phase, so the two tails don't flicker together.
      const flicker = length * (0.85 + 0.15 * Math.sin(t * 2 * TAU + half));
      const tail = new Path2D(
        `M0 ${-half}Q${-flicker * 0.4} ${-half * 0.8} ${-flicker} 0Q${-flicker * 0.4} ${half * 0.8} 0 ${half}A${half} ${half} 0 0 0 0 ${-half}z`,
      );
      g.globalAlpha = alpha;
      fill(g, tail, grad(g, -length, 0, 8, 0, `${color}00`, color));
    }
    // Without this the white core and the sparks would keep the inner tail's 0.7.
    g.globalAlpha = 1;
    oval(g, 2, 0, 4.6, 3.8, '#FFFFFF');
    scatter(6, (i, random) => {
      // Sparks start a sixth of the way apart and shrink to nothing at the far end, which hides
      // their return to the ball.
      const way = (t + i / 6) % 1;
      oval(g, -12 - way * 48, (random(1) - 0.5) * 18, 2 * (1 - way), 2 * (1 - way), color);
    });
  });
}

/** Leaves of light rise around the one who is healed. */
export function heal(g: Canvas, t: number, color: string): void {
  additive(g, () => {
    groundRing(g, 30 + 8 * t, color, fade(t, 0.5));
    glow(g, 0, -34, 52, color, 0.45 * Math.sin(Math.min(1, t + 0.1) * Math.PI));
    scatter(12, (i, random) => {
      const way = (t * 1.1 + random(1)) % 1;
      const angle = (i * TAU) / 12 + t * 2;
      g.save();
      // Zero at both ends of the way, so a leaf is invisible when it wraps from the top back to
      // the ground.
      g.globalAlpha *= Math.sin(way * Math.PI);
      g.translate(Math.cos(angle) * 32, Math.sin(angle) * 11 - way * 84);
      g.rotate(angle);
      fill(g, new Path2D('M0 -8Q6 -2 0 8Q-6 -2 0 -8z'), i % 3 ? color : '#FFFFFF');
      g.restore();
    });
  });
}

/** Bands of wind that turn and climb. */
export function whirlwind(g: Canvas, t: number, color: string): void {
  const power = Math.min(1, t * 4) * fade(t, 0.65);
  additive(g, () => {
    groundRing(g, 34, color, power * 0.5);
    g.lineCap = 'round';
    for (let i = 0; i < 7; i++) {
      // Rings widen from 14 at the bottom to 47 at the top, 84 higher, which gives the funnel its
      // shape.
      const r = 14 + i * 5.5;
      const start = t * 2 * TAU + i * 1.9;
      for (const [length, width, paint] of [
        [3.6, 6, `${color}66`],
        [2.6, 2.6, '#FFFFFF'],
      ] as const) {
        const wind = new Path2D();
        wind.ellipse(Math.sin(t * 9 + i) * 3, -8 - i * 14, r, r * 0.34, 0, start, start + length);
        line(g, wind, paint, width, power);
      }
    }
  });
}

/** A pillar of light with a ring and sparks: a new level. */
export function levelUp(g: Canvas, t: number, color: string): void {
  const power = Math.min(1, t * 5) * fade(t, 0.6);
  // At zero power the pillar loop below doesn't start at all; its step would be zero too, so the
  // `width > 1` test is what keeps it from running forever.
  const half = 30 * power;
  additive(g, () => {
    g.save();
    g.scale(1, 0.42);
    g.globalAlpha *= power;
    sigil(g, 0, 0, 52 * Math.min(1, 0.4 + t * 2.4), t / 4, color);
    g.restore();
    // Narrower and narrower, so that its edges are soft.
    for (let width = half; width > 1; width -= half / 7) {
      // At full power seven pillars, 30 down to about 4.3 in half width, lie over each other. Each
      // is faint, and their light adds up towards the middle.
      const pillar = new Path2D(`M${-width} -150V0A${width} ${width * 0.36} 0 0 0 ${width} 0V-150z`);
      fill(g, pillar, grad(g, 0, -150, 0, 0, `${color}00`, `${color}22`));
    }
    scatter(16, (_i, random) => oval(g, (random(1) - 0.5) * 104, -t * 130 * (0.4 + random(2)), 2 * power, 3.4 * power, '#FFFFFF'));
  });
}

/** Small stars that twinkle one after the other: something lies here to be taken. */
export function sparkle(g: Canvas, t: number, color: string): void {
  additive(g, () => {
    scatter(7, (i, random) => {
      // Negative halves of the wave are cut off, so a star is out for half of the cycle: the first
      // one peaks at `t` 0.25 and is gone from 0.5 on.
      const size = 9 * Math.max(0, Math.sin((t + i / 7) * TAU));
      const [x, y] = [(random(1) - 0.5) * 52, -6 - random(2) * 42];
      const k = size * 0.16;
      // The 0.1 keeps the radius above zero while the star is out.
      glow(g, x, y, size * 1.6 + 0.1, color, 0.6);
      fill(
        g,
        new Path2D(
          `M${x} ${y - size}L${x + k} ${y - k}L${x + size} ${y}L${x + k} ${y + k}L${x} ${y + size}L${x - k} ${y + k}L${x - size} ${y}L${x - k} ${y - k}z`,
        ),
        '#FFFFFF',
      );
    });
  });
}
