import type { PaintedSheet } from '../engine/Clip';
import { box, type Canvas, circle, fill, glow, grad, line, notch, within } from './brush';
import { COLORS } from './palette';
import { drawPerson } from './world/people';
import { drawLampSky } from './world/scenery';

const W = 744;
const H = 400;
const WATER = 236;
const MOON = [430, 108, 46] as const;
/** Where the angler stands, how it holds the rod, and where the line goes into the water. */
const BANK = { x: 196, y: 268 };
const HAND = { x: 196, y: 252 };
const FLOAT = { x: 403, y: 306 };
/** The part of the picture that moves. Pages put it 60 further left than the ground. */
const FIELD = { x: 190, y: 130, w: 250, h: 200 };
const OFFSET = 60;
const FRAMES = 12;

const ripple = (g: Canvas, x: number, y: number, r: number, alpha: number): void => {
  const ring = new Path2D();
  ring.ellipse(x, y, r, r * 0.3, 0, 0, 2 * Math.PI);
  line(g, ring, '#D8F0EE', 1.4, alpha);
};

/** A lake under the lamp moon, and somebody on its bank. */
function lake(g: Canvas): void {
  within(g, notch(0, 0, W, H, 10), () => {
    drawLampSky(g, W, H, 'night', 3, MOON, 0.3);
    box(g, 0, WATER, W, H - WATER, grad(g, 0, WATER, 0, H, '#2C5560', '#132C37'));
    for (let i = 0; i < 9; i++) {
      const half = 40 - 2.5 * i + 10 * Math.sin(i * 2.1);
      g.globalAlpha = 0.55 - 0.05 * i;
      fill(g, notch(MOON[0] - half, WATER + 8 + 13 * i, 2 * half, 4, 2), COLORS.lamp1);
    }
    g.globalAlpha = 1;
    for (let i = 0; i < 12; i++) ripple(g, (i * 173) % W, WATER + 18 + ((i * 53) % 140), 14 + (i % 4) * 7, 0.16);
    fill(
      g,
      new Path2D(`M0 250Q110 238 210 262Q262 276 250 292Q200 316 150 340Q96 372 90 ${H}H0Z`),
      grad(g, 0, 250, 0, H, '#2B4A3C', '#152A26'),
    );
    for (let i = 0; i < 14; i++) {
      const [x, y] = [(i * 37) % 84, 262 + ((i * 29) % 110)];
      line(g, new Path2D(`M${x} ${y}q${4 - (i % 3) * 4} -12 ${6 - (i % 4) * 4} -${16 + (i % 3) * 6}`), '#4E7A5C', 2, 0.8);
    }
    g.save();
    g.translate(BANK.x - 6, BANK.y + 6);
    drawPerson(g, { career: 3, sex: 1, body: 0 }, 2);
    g.restore();
  });
  line(g, notch(0, 0, W, H, 10), COLORS.line, 1, 0.7);
}

/** The rod with its tip, the line and the float on it. */
function rod(g: Canvas, tip: { x: number; y: number }, end: { x: number; y: number }, slack: number): void {
  const bow = { x: (HAND.x + tip.x) / 2 - 10, y: (HAND.y + tip.y) / 2 - 16 };
  const path = new Path2D(`M${HAND.x} ${HAND.y}Q${bow.x} ${bow.y} ${tip.x} ${tip.y}`);
  line(g, path, COLORS.ink, 5);
  line(g, path, '#C98A3A', 2.6);
  const hang = new Path2D(`M${tip.x} ${tip.y}Q${(tip.x + end.x) / 2} ${(tip.y + end.y) / 2 + slack} ${end.x} ${end.y}`);
  line(g, hang, COLORS.ivory, 1, 0.8);
  fill(g, circle(end.x, end.y, 5), COLORS.ink);
  fill(g, circle(end.x, end.y, 4), COLORS.cinnabar);
  fill(g, circle(end.x, end.y - 2, 2.4), COLORS.ivory);
}

const REST = { x: 318, y: 176 };

/** The line flies out, waits on the water, or comes back with something on it. */
const MOVES: Readonly<Record<string, (g: Canvas, t: number) => void>> = {
  Start(g, t) {
    const swing = Math.sin(Math.PI * Math.min(1, t * 1.6));
    const tip = { x: REST.x - 70 * swing, y: REST.y - 22 * swing };
    const end = { x: tip.x + (FLOAT.x - tip.x) * t, y: tip.y + 26 + (FLOAT.y - tip.y - 26) * t ** 2 };
    rod(g, tip, end, 40 * (1 - t));
    if (t > 0.85) ripple(g, FLOAT.x, FLOAT.y + 3, 12, 0.6);
  },
  Hold(g, t) {
    const wave = Math.sin(2 * Math.PI * t);
    for (const start of [0, 0.5]) {
      const age = (t + start) % 1;
      ripple(g, FLOAT.x, FLOAT.y + 4, 6 + 22 * age, 0.7 * (1 - age));
    }
    rod(g, { x: REST.x, y: REST.y + wave }, { x: FLOAT.x, y: FLOAT.y + 2 * wave }, 26);
  },
  End(g, t) {
    const pull = Math.sin(Math.PI * t);
    glow(g, FLOAT.x, FLOAT.y, 34 * pull + 1, COLORS.lamp1, 0.7 * pull);
    for (let i = 0; i < 7; i++) {
      const way = (i - 3) * 9 * t;
      fill(g, circle(FLOAT.x + way, FLOAT.y - (46 - 6 * Math.abs(i - 3)) * 4 * t * (1 - t), 2.6), '#D8F0EE');
    }
    ripple(g, FLOAT.x, FLOAT.y + 4, 10 + 26 * t, 0.9 * (1 - t));
    rod(g, { x: REST.x + 20 * pull, y: REST.y + 34 * pull }, { x: FLOAT.x - 14 * pull, y: FLOAT.y - 30 * pull }, 0);
  },
};

/** The animations of the fish pond: `Bg` its ground, `Start`, `Hold` and `End` the one who fishes. */
export function pondClip(part: string): PaintedSheet {
  const move = MOVES[part];
  if (!move) return { key: 'clip:pond', frames: 1, fps: 1, w: W, h: H, footX: 0, footY: 0, additive: false, paint: lake };
  return {
    key: `clip:pond:${part}`,
    frames: FRAMES,
    fps: part === 'Hold' ? 8 : 12,
    w: FIELD.w,
    h: FIELD.h,
    footX: -FIELD.x - OFFSET,
    footY: -FIELD.y,
    additive: false,
    paint(g, frame) {
      g.save();
      g.translate(-FIELD.x, -FIELD.y);
      move(g, frame / (FRAMES - (part === 'Hold' ? 0 : 1)));
      g.restore();
    },
  };
}
