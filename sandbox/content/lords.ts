import type { Theme } from '../../src/art/world/ground/themes';
import type { Content } from './Content';
import { Ground } from './Ground';

interface Lord {
  name: string;
  level: number;
  /** Where it lives for everybody. */
  lair: string;
  scale: number;
  /** What its owner may win beside the usual. */
  prize: string;
  /** Seconds until it stands again. */
  respawn: number;
}

export const LORDS: readonly Lord[] = [
  { name: '赤鬃狼王', level: 1, lair: '啸月坡', scale: 170, prize: '青竹阔刀', respawn: 120 },
  { name: '牛角山君', level: 10, lair: '断角岭', scale: 170, prize: '赤铜战甲', respawn: 180 },
  { name: '寒潭蛟母', level: 20, lair: '千尺潭', scale: 170, prize: '玄铁头冠', respawn: 240 },
  { name: '无面灯主', level: 32, lair: '长明巷', scale: 170, prize: '寒玉项链', respawn: 300 },
  { name: '千年鹤妖', level: 45, lair: '松顶云台', scale: 170, prize: '流火戒指', respawn: 420 },
  { name: '焚天火凤', level: 60, lair: '栖火崖', scale: 170, prize: '流火战甲', respawn: 600 },
  { name: '烛龙', level: 80, lair: '烛龙渊', scale: 190, prize: '沧浪阔刀', respawn: 900 },
];

/** Where each of them lives: the country, whether it is night, what the ground is and what closes it in, and what stands about. */
interface Lair {
  theme: Theme;
  night?: 1;
  floor: string;
  edge: string;
  paint(ground: Ground, middle: number): void;
}
/** The same on both sides of the way to the lord, so many cells from the middle. */
const beside = (ground: Ground, middle: number, look: string, x: number, y: number, width: number, height: number): void => {
  ground.patch(look, middle + x, middle + y, width, height);
  ground.patch(look, middle - x - width, middle + y, width, height);
};
const LAIRS: readonly Lair[] = [
  // A slope in the moonlight, with rocks to howl from.
  {
    theme: 'vale',
    night: 1,
    floor: '.',
    edge: 't',
    paint(ground, middle) {
      beside(ground, middle, 'r', 5, -9, 4, 3);
      beside(ground, middle, 'r', 8, 1, 4, 3);
      beside(ground, middle, 't', 9, -5, 3, 3);
      beside(ground, middle, 't', 5, 7, 3, 3);
    },
  },
  // A dry ridge in the noon light.
  {
    theme: 'sand',
    floor: '.',
    edge: 'c',
    paint(ground, middle) {
      ground.road('s', [middle, middle + 10], [middle, middle - 4]);
      beside(ground, middle, 'r', 4, -10, 5, 3);
      beside(ground, middle, 'r', 7, 4, 5, 3);
      beside(ground, middle, 'c', 9, -5, 3, 4);
    },
  },
  // An island in a pool, to which a bridge leads.
  {
    theme: 'dusk',
    floor: '.',
    edge: 'c',
    paint(ground, middle) {
      ground.patch('w', middle - 10, middle - 10, 20, 16).patch('.', middle - 6, middle - 8, 12, 10);
      ground.fill('b', middle - 1, middle + 1, 3, 6);
    },
  },
  // A lane between houses, where lanterns burn all night.
  {
    theme: 'vale',
    night: 1,
    floor: 'p',
    edge: 't',
    paint(ground, middle) {
      for (const y of [-8, -2, 4]) {
        ground.fill('#', middle - 11, middle + y, 5, 3).fill('#', middle + 7, middle + y, 5, 3);
        ground.fill('L', middle - 5, middle + y, 1, 1).fill('L', middle + 5, middle + y, 1, 1);
      }
      ground.fill('S', middle - 5, middle + 7, 3, 1).fill('G', middle - 2, middle + 9, 5, 1);
    },
  },
  // A paved terrace among old pines.
  {
    theme: 'vale',
    floor: '.',
    edge: 't',
    paint(ground, middle) {
      ground.patch('p', middle - 8, middle - 10, 16, 15).fill('P', middle + 6, middle - 9, 3, 2);
      beside(ground, middle, 't', 8, 0, 3, 4);
      beside(ground, middle, 't', 5, 6, 3, 4);
    },
  },
  // A cliff at night, with fires around the nest.
  {
    theme: 'sand',
    night: 1,
    floor: 's',
    edge: 'c',
    paint(ground, middle) {
      beside(ground, middle, 'r', 6, -9, 3, 3);
      beside(ground, middle, 'r', 9, 2, 3, 3);
      for (const y of [-9, -4, 2]) ground.fill('L', middle - 5, middle + y, 1, 1).fill('L', middle + 5, middle + y, 1, 1);
    },
  },
  // Black water on both sides of a lit causeway.
  {
    theme: 'dusk',
    night: 1,
    floor: 'p',
    edge: 'c',
    paint(ground, middle) {
      beside(ground, middle, 'w', 5, -8, 6, 16);
      for (const y of [-7, -1, 5]) ground.fill('L', middle - 4, middle + y, 1, 1).fill('L', middle + 4, middle + y, 1, 1);
    },
  },
];

/** Numbers of the rows of the first lord; the others follow. */
export const First = {
  monster: 2601,
  model: 4501,
  personal: 83_001,
  field: 2101,
  box: 7200,
  need: 83_000,
  supreme: 701,
  elite: 601,
  cross: 1201,
  world: 20_101,
} as const;

/** The class of their maps. */
export const LEAVES = 97;
const SIZE = 40;

/** A hollow between cliffs, with lamps around the place of its lord. */
export const hollow = (size: number): Ground => {
  const middle = size / 2;
  const ground = new Ground(size, size, 'c').patch('p', 4, 4, size - 8, size - 8);
  for (const [x, y] of [
    [-8, -7],
    [7, -7],
    [-8, 6],
    [7, 6],
  ])
    ground.fill('L', middle + x!, middle + y!, 1, 1);
  return ground;
};

/** The lair of a lord, as its map shows it. */
export function lairOf(lord: number, size: number): { ground: Ground; look: { theme: Theme; night?: 1 } } {
  const { floor, edge, theme, night, paint } = LAIRS[lord]!;
  const ground = new Ground(size, size, edge).patch(floor, 3, 3, size - 6, size - 6);
  paint(ground, size / 2);
  return { ground, look: { theme, ...(night && { night }) } };
}

/** A map of their own for some lords, and the way there. */
export function mapOfLords(c: Content, id: number, name: string, lords: readonly number[], condition: number, facts: object = {}): void {
  const middle = SIZE / 2;
  const gap = lords.length > 3 ? 6 : 8;
  const herds = lords.map((lord, place) => ({
    monster: First.monster + lord,
    radius: 0,
    count: 1,
    y: middle - 4,
    x: middle + gap * (place - (lords.length - 1) / 2),
  }));
  const start: [number, number] = [middle, SIZE - 8];
  c.map({ id, name, img: id, cls: LEAVES, safe: 0, night: 1, ...facts }, { ground: hollow(SIZE), start, npcs: [], herds });
  c.row('deliver', id, { id, showName: name, toMapId: id, condition });
}
