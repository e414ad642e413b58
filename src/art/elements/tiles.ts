import { type Canvas, fill, grad, line, round } from '../brush';
import type { IconName } from '../icons/icons';
import { icon } from '../icons/icons';
import { COLORS } from '../palette';

/** What the tiles show, and in which colour: both tell two kinds apart. */
const KINDS: readonly (readonly [IconName, string])[] = [
  ['lotus-flower', '#C2386A'],
  ['bamboo', '#2F7D4A'],
  ['carp', '#CF5A23'],
  ['lantern', '#B3202C'],
  ['moon', '#3A5FA8'],
  ['butterfly', '#8A4BB8'],
  ['teapot', '#8A5A2B'],
  ['maple-leaf', '#B8471C'],
  ['yin-yang', '#22303A'],
  ['paper-crane', '#2C8CA0'],
  ['peach', '#D2577A'],
  ['handheld-fan', '#A8842A'],
  ['fox-head', '#C9702A'],
  ['drum', '#7A2F2F'],
];

/** A tile of bone with a back of jade. What lies on a covered one keeps the light off it. */
export function tile(g: Canvas, w: number, h: number, kind: number, isCovered: boolean): void {
  const [name, color] = KINDS[(kind - 1) % KINDS.length]!;
  const back = round(1, 1, w - 2, h - 2, 8);
  fill(g, back, grad(g, 0, 0, 0, h, '#2C7568', '#17483F'));
  line(g, back, COLORS.ink, 2);
  const face = round(3, 2, w - 6, h - 9, 6);
  fill(g, face, grad(g, 0, 0, 0, h, '#FFF8E6', '#E6D6B0'));
  g.save();
  g.globalAlpha = 0.95;
  icon(g, name, w / 2, (h - 6) / 2, w * 0.66, color, color);
  g.restore();
  if (!isCovered) return;
  g.globalAlpha = 0.58;
  fill(g, back, '#14222A');
  g.globalAlpha = 1;
}
