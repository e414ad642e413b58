import { glow } from '../art/brush';
import { COLORS } from '../art/palette';
import type { PaintedSheet } from '../engine/Clip';

const FRAMES = 24;

/** The light that wanders over the start button. */
export const startLight = (): PaintedSheet => ({
  key: 'startbtn_eff',
  frames: FRAMES,
  fps: 12,
  w: 128,
  h: 64,
  footX: 0,
  footY: 0,
  additive: true,
  paint(g, frame) {
    const t = Math.min(1, frame / (FRAMES * 0.6));
    g.save();
    g.beginPath();
    g.rect(10, 9, 109, 46);
    g.clip();
    glow(g, 128 * t, 32, 26, COLORS.lamp0, 0.5 * Math.sin(Math.PI * t), 1.6);
    g.restore();
  },
});
