import { box, type Canvas, circle, fill, glow, grad, hills } from '../art/brush';
import type { Painting } from '../art/Painting';
import { COLORS } from '../art/palette';
import { FIGURES } from '../art/world/figures';
import { drawPerson } from '../art/world/people';
import { ACTION } from '../art/world/pose';
import { drawLampSky, drawPagoda } from '../art/world/scenery';

const placed = (g: Canvas, x: number, y: number, size: number, draw: () => void): void => {
  g.save();
  g.translate(x, y);
  g.scale(size, size);
  draw();
  g.restore();
};

/** Where the middle of the login picture lies on a stage that is wider than the design. */
export const loginMiddle = (w: number): number => 250 + (w - 1136) * 0.3;

/** The ground of the zone choice: two wanderers in front of the rising lamp, on the left, where no window opens. */
export const loginScenery = (w: number, h: number): Painting => ({
  key: `login-${w}x${h}`,
  w,
  h,
  paint(g) {
    const x = loginMiddle(w);
    drawLampSky(g, w, h, 'dawn', 1, [x + 50, h * 0.334, h * 0.169]);
    drawPagoda(g, x - 54, h * 0.706, 1.05, 6);
    drawPagoda(g, x - 156, h * 0.8125, 0.7, 4);
    const crane = FIGURES.monster({ name: '鹤', model: 0 });
    placed(g, x + 116, 262, 0.85, () => crane.draw(g, ACTION.idle, 0.1, 2));
    placed(g, x + 178, 222, 0.55, () => crane.draw(g, ACTION.idle, 0.6, 2));
    placed(g, x + 110, h * 0.869, 1.5, () => drawPerson(g, { career: 1, sex: 1, body: 0, weapon: 1 }, 1));
    placed(g, x + 26, h * 0.884, 1.35, () => drawPerson(g, { career: 2, sex: 2, body: 0, weapon: 1 }, 1));
  },
});

/** Where a role steps into the light: one great lamp over the hills. */
export const roleScenery = (w: number, h: number): Painting => ({
  key: `roles-${w}x${h}`,
  w,
  h,
  paint(g) {
    const x = w / 2 - 8;
    box(g, 0, 0, w, h, grad(g, 0, 0, 0, h, '#10242F', '#2C515B', '#8A7A58'));
    glow(g, x, 300, 520, COLORS.lamp1, 0.75);
    fill(g, circle(x, h - 372, 186), grad(g, 0, h - 560, 0, h - 186, '#FFF8E2', '#F4C06C'));
    hills(g, 0, h - 310, w, 320, ['#8E9580', '#55777A', '#2F5560', '#183744'], 4, 0.5);
    const ground = new Path2D();
    ground.ellipse(x, h, w * 0.67, 150, 0, 0, 2 * Math.PI);
    fill(g, ground, grad(g, 0, h - 160, 0, h, '#1A3A46', '#0C1A22'));
  },
});
