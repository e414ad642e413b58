import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';

type Point = readonly [x: number, y: number];

/** The stars of the four holy beasts, from the first to the tenth. */
const STARS: readonly (readonly Point[])[] = [
  [
    [10, 178],
    [34, 150],
    [66, 164],
    [92, 136],
    [78, 104],
    [104, 78],
    [134, 92],
    [156, 64],
    [142, 32],
    [170, 12],
  ],
  [
    [8, 60],
    [36, 40],
    [66, 56],
    [94, 44],
    [122, 60],
    [150, 48],
    [168, 76],
    [146, 110],
    [158, 144],
    [132, 172],
  ],
  [
    [88, 8],
    [88, 44],
    [58, 62],
    [28, 44],
    [8, 74],
    [44, 104],
    [88, 92],
    [132, 104],
    [168, 74],
    [146, 42],
  ],
  [
    [52, 16],
    [20, 44],
    [8, 86],
    [26, 128],
    [66, 150],
    [110, 150],
    [150, 128],
    [168, 86],
    [154, 44],
    [122, 16],
  ],
];
const DOT = 22;
const THREAD = 3;

/** They stand between the pieces of the beast. */
const SIZE = 0.86;

/** The ten stars of a beast, joined by threads: they light up one after the other. */
export class Constellation {
  private readonly dots: Image[];
  private readonly lines: Image[];

  constructor(
    readonly group: Group,
    beast: number,
  ) {
    const points = (STARS[beast] ?? []).map(([x, y]): Point => [x * SIZE, y * SIZE]);
    this.lines = points.slice(1).map((to, i) => group.addChild(thread(points[i]!, to)));
    this.dots = points.map(([x, y]) => {
      group.addChild(new Image('ui:lamp.off', DOT, DOT)).setPosition(x, y);
      return group.addChild(new Image('ui:lamp.on', DOT, DOT)).setPosition(x, y);
    });
  }

  light(count: number): void {
    for (const [i, dot] of this.dots.entries()) dot.visible = i < count;
    for (const [i, line] of this.lines.entries()) line.filter = i < count - 1 ? null : 'grey';
  }
}

function thread([x1, y1]: Point, [x2, y2]: Point): Image {
  const line = new Image('ui:thread.on', Math.hypot(x2 - x1, y2 - y1), THREAD);
  line.setPosition(x1 + DOT / 2, y1 + DOT / 2);
  line.rotation = (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;
  return line;
}
