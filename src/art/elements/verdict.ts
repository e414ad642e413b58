import { type Canvas, circle, fill, glow, grad, line } from '../brush';
import { letters } from '../lettering';
import { COLORS } from '../palette';
import { person, personHeight } from './scenes';

const TURN = Math.PI * 2;
const RAYS = 18;
/** The height that the picture was composed for. */
const HEIGHT = 280;

/** How a fight has ended: the lamp shines behind the word, its hero and who stood by him, or it is out. */
export function verdict(g: Canvas, w: number, h: number, won: boolean, word: string, career: number, sex: number): void {
  const scale = h / HEIGHT;
  g.save();
  g.translate(w / 2, h * 0.53);
  g.scale(scale, scale);
  if (won) shine(g);
  const moon = circle(0, 0, 112);
  fill(g, moon, won ? grad(g, 0, -112, 0, 112, '#FFF9E4', '#F4C06C') : grad(g, 0, -112, 0, 112, '#3A4A52', '#1D2A32'));
  if (!won) line(g, moon, '#7D8F94', 1.5, 0.5);
  const heroes = [
    { x: 66, y: -12, high: 130, career: (career % 3) + 1, sex: 3 - sex },
    { x: -206, y: -32, high: 164, career, sex },
  ];
  for (const { x, y, high, career, sex } of won ? heroes : []) {
    g.save();
    g.translate(x, y);
    person(g, high * 0.9, high * personHeight(career), career, sex);
    g.restore();
  }
  letters(g, word, 0, won ? -6 : -2, { size: won ? 160 : 124, font: 'brush', color: won ? '#B5301F' : COLORS.dim, stroke: won ? 0 : 3 });
  g.restore();
}

/** How far the rays reach: over the upper edge, into the room around the picture. */
const REACH = 240;

function shine(g: Canvas): void {
  g.save();
  g.globalCompositeOperation = 'lighter';
  for (let ray = 0; ray < RAYS; ray++) {
    g.rotate(TURN / RAYS);
    fill(g, new Path2D(`M-9 0L-30 ${-REACH}H30L9 0z`), grad(g, 0, -REACH, 0, 0, '#F4C56600', '#F4C5662E'));
  }
  g.restore();
  glow(g, 0, 0, REACH, COLORS.lamp1, 0.8);
}
