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

/** A map of their own for some lords, and the way there. */
export function mapOfLords(c: Content, id: number, name: string, lords: readonly number[], condition: number, facts: object = {}): void {
  const middle = SIZE / 2;
  const gap = lords.length > 3 ? 6 : 8;
  const herds = lords.map((lord, place) => ({
    ...{ monster: First.monster + lord, radius: 0, count: 1, y: middle - 4 },
    x: middle + gap * (place - (lords.length - 1) / 2),
  }));
  const start: [number, number] = [middle, SIZE - 8];
  c.map({ id, name, img: id, cls: LEAVES, safe: 0, night: 1, ...facts }, { ground: hollow(SIZE), start, npcs: [], herds });
  c.row('deliver', id, { id, showName: name, toMapId: id, condition });
}
