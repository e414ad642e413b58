import { box, type Canvas, circle, fill, glow, grad, hills, line, notch, round, within } from '../brush';
import { COLORS } from '../palette';
import { sigil } from '../world/effects/light';
import { FIGURES } from '../world/figures';
import { drawPerson, drawPortrait } from '../world/people';
import { ACTION } from '../world/pose';
import { extentOf } from '../world/posing';
import { drawLampSky, drawPagoda, type Mood } from '../world/scenery';

/** The side from which a figure looks at the viewer. */
const FRONT = 4;

/** A map: the same land without its lamp, so that places and words can stand anywhere. */
export function valley(g: Canvas, w: number, h: number): void {
  const outline = notch(0, 0, w, h, Math.min(10, h / 8));
  within(g, outline, () => {
    box(g, 0, 0, w, h, grad(g, 0, 0, 0, h, '#16293A', '#2A474F'));
    glow(g, w * 0.7, h * 0.34, Math.min(w, h) * 0.4, COLORS.lamp1, 0.3);
    hills(g, 0, h * 0.34, w, h * 0.66, ['#456468', '#33525A', '#24404B'], 5, 0.5);
  });
  line(g, outline, COLORS.line, 1, 0.7);
}

/** A portrait: the head of a career and sex in a lamp ring. */
export function portrait(g: Canvas, w: number, h: number, career: number, sex: number): void {
  drawPortrait(g, w / 2, h / 2, Math.min(w, h) * 0.46, career, sex);
}

/** Somebody of whom nothing is known. */
export function stranger(g: Canvas, w: number, h: number): void {
  const r = Math.min(w, h) * 0.46;
  const ring = circle(w / 2, h / 2, r);
  fill(g, ring, grad(g, 0, 0, 0, h, '#4A6B70', '#263944'));
  within(g, ring, () => {
    fill(g, circle(w / 2, h / 2 - r * 0.16, r * 0.36), COLORS.dim);
    fill(g, circle(w / 2, h / 2 + r * 0.98, r * 0.72), COLORS.dim);
  });
  line(g, ring, COLORS.ink, 3);
  line(g, ring, COLORS.gilt, 1.5);
}

/** So high is the picture of a person beside that of one whose weapon ends at the feet: a sword that points down reaches below them. */
export const personHeight = (career: number): number => (career === 3 ? 106 / 92 : 1);

/** A whole person with weapon, as high as the box. */
export function person(g: Canvas, w: number, h: number, career: number, sex: number): void {
  const scale = h / (92 * personHeight(career));
  g.save();
  g.translate(w / 2, 88 * scale);
  g.scale(scale, scale);
  drawPerson(g, { career, sex, body: 0, weapon: 0 }, FRONT);
  g.restore();
}

/** One thing that is worn, as large as the box. Clothes have somebody in them, whose feet may lie outside. */
export function worn(g: Canvas, w: number, h: number, layer: 'body' | 'weapon' | 'wing', career: number, sex: number, model: number): void {
  const figure = FIGURES[layer]({ model, career, sex });
  const { left, top, right, bottom } = extentOf(figure, FRONT);
  const size = Math.min(w / (right - left), h / (bottom - top)) * (layer === 'body' ? 1.4 : 1);
  const x = w / 2 - ((left + right) / 2) * size;
  const y = layer === 'body' ? -top * size : h / 2 - ((top + bottom) / 2) * size;
  within(g, round(0, 0, w, h, 6), () => {
    g.translate(x, y);
    g.scale(size, size);
    figure.draw(g, ACTION.idle, 0, FRONT);
  });
}

/** A ring of light in place of a moving effect. */
export function ring(g: Canvas, w: number, h: number, color: string): void {
  sigil(g, w / 2, h / 2, Math.min(w, h) * 0.4, 0.1, color);
}

const MOODS: readonly Mood[] = ['dawn', 'night', 'ember'];
const moodOf = (name = ''): Mood => MOODS.find(mood => mood === name) ?? 'dawn';

/** The ground of a page or a banner, with somebody small in front of the light, or empty. Words can lie on its left. */
export function scene(g: Canvas, w: number, h: number, mood: string | undefined, seed: number, isEmpty = false): void {
  const isBanner = w > h * 3;
  const outline = notch(0, 0, w, h, 8);
  const moon = isBanner ? ([w * 0.86, h * 0.5, h * 0.5] as const) : ([w * 0.72, h * 0.34, h * 0.18] as const);
  const tall = Math.min(h * (isBanner ? 0.92 : 0.62), 150);
  within(g, outline, () => {
    drawLampSky(g, w, h, moodOf(mood), seed, moon, 0.4);
    if (isEmpty) return;
    g.translate(moon[0] - tall * 0.4, h - tall * 1.08);
    person(g, tall * 0.8, tall, (seed % 3) + 1, (seed % 2) + 1);
  });
  line(g, outline, COLORS.gilt, 1.4, 0.8);
}

/** The ground of a whole screen: the lamp hangs on the left over two towers, or large in the middle. */
export function screen(g: Canvas, w: number, h: number, mood: string | undefined, left: boolean): void {
  if (!left) return drawLampSky(g, w, h, moodOf(mood), 5);
  drawLampSky(g, w, h, moodOf(mood), 1, [w * 0.264, h * 0.334, h * 0.169]);
  drawPagoda(g, w * 0.172, h * 0.706, h / 610, 6);
  drawPagoda(g, w * 0.083, h * 0.812, h / 914, 4);
}

/** What lies around the screen while the character is in danger: red that deepens towards the edges. */
export function danger(g: Canvas, w: number, h: number): void {
  g.save();
  g.scale(w / 2, h / 2);
  const shade = g.createRadialGradient(1, 1, 0.75, 1, 1, 1.45);
  shade.addColorStop(0, 'rgba(207,67,48,0)');
  shade.addColorStop(1, 'rgba(207,67,48,.75)');
  g.fillStyle = shade;
  g.fillRect(0, 0, 2, 2);
  g.restore();
}
