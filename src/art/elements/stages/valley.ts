import { circle, fill, grad, hills } from '../../brush';
import { drawPagoda } from '../../world/scenery';
import { cloud, type Place } from './scene';

/** The home of the game: the lamp as a moon over hills. */
export const valley: Place = {
  air: ['#101F2B', '#1E3844', '#3E5F62'],
  shade: '#0E1A23',
  light: '#F4C566',
  lamp: [0, 214, 230, '#F4C566', 0.5],
  paint(g, e) {
    fill(g, circle(0, 214, 104), grad(g, 0, 110, 0, 318, '#D9B47A', '#8F7048'));
    for (const [x, y, w] of [
      [-150, 140, 120],
      [140, 176, 110],
      [40, 254, 90],
      [-420, 180, 150],
      [430, 130, 160],
    ] as const)
      cloud(g, x, y, w, 'rgba(190,200,180,.16)');
    hills(g, -e, 236, 2 * e, 244, ['#46666A', '#335159', '#223E49', '#172C37'], 5, 0.5);
    const x = Math.max(74, Math.min(e - 34, 150));
    drawPagoda(g, -x, 372, 0.9, 6);
    if (e > 300) drawPagoda(g, e * 0.62, 360, 0.7, 5);
  },
};
