import type { Content } from '../Content';
import { Ground } from '../Ground';
import { expOf, factsOf, PLANT } from '../monsters';

/** What is played at hours that the calendar announces: on a map of its own, or wherever one fights. */
export interface DayField {
  /** As the calendar calls it. */
  readonly name: string;
  readonly map?: number;
  /** What has to be done, and how often, for the reward of the day. */
  readonly deed: string;
  readonly needed: number;
  /** What counts for it; whatever one fights unless it is named. */
  readonly prey?: string;
  /** Only members of a guild take part. */
  readonly ofGuild?: true;
}
const CHEST = '寒潭宝箱';
const LORD = '赤鬃山君';
export const DAY_FIELDS: readonly DayField[] = [
  { name: '晨练', deed: '击败怪物', needed: 30 },
  { name: '守护青岚', map: 1321, deed: '击退山妖', needed: 20 },
  { name: '寒潭夺宝', map: 1322, deed: '打开宝箱', needed: 3, prey: CHEST },
  { name: '行会围猎', map: 1323, deed: '猎获山君', needed: 1, prey: LORD, ofGuild: true },
];
/** Who trains in the morning learns so many times as fast. */
export const MORNING_TRAINING = { name: '晨练', times: 2 } as const;

/** The class of maps where the tasks stay on show beside the way out. */
const WITH_EXIT = 95;

const SIZE = 44;
const MIDDLE = SIZE / 2;

/** The gate of the town with its lamps, and the road on which the beasts come down. */
function gate(): Ground {
  const ground = new Ground(SIZE, SIZE, 't')
    .patch('.', 3, 2, SIZE - 6, SIZE - 4)
    .road('s', [MIDDLE, 36], [MIDDLE - 3, 22], [MIDDLE + 2, 4])
    .fill('p', 12, 31, 20, 6)
    .fill('G', MIDDLE - 2, 28, 5, 1);
  for (const x of [12, 17, 26, 31]) ground.fill('L', x, 30, 1, 1);
  return ground;
}
/** The cold pool, over whose islands bridges lead. */
const pool = (): Ground =>
  new Ground(SIZE, SIZE, 'c')
    .patch('.', 3, 3, SIZE - 6, SIZE - 6)
    .patch('w', 7, 7, SIZE - 14, 22)
    .patch('p', 14, 11, 16, 12)
    .fill('b', MIDDLE - 1, 21, 3, 10);
/** A wood with a clearing, in which the lord of the hills lives. */
const wood = (): Ground =>
  new Ground(SIZE, SIZE, 't')
    .patch('.', 4, 4, SIZE - 8, SIZE - 8)
    .patch('t', 8, 20, 8, 9)
    .patch('t', 29, 18, 8, 9)
    .patch('r', 12, 8, 5, 4)
    .patch('r', 27, 9, 5, 4)
    .road('s', [MIDDLE, 38], [MIDDLE, 16]);

export function write(c: Content): void {
  c.monster(
    { name: CHEST, model: 4205, head: 4205, scale: 100, type: PLANT },
    { ...factsOf(1), attack: [0, 0], exp: expOf(30), respawn: 60, drops: { 强化石: 60 } },
  );
  const herd = (name: string, x: number, y: number, radius: number, count: number) => ({
    monster: c.id('monster', name),
    x,
    y,
    radius,
    count,
  });
  const places = [
    {
      ground: gate(),
      theme: 'vale',
      describe: '守住镇口的灯',
      herds: [herd('石径蛛母', MIDDLE, 12, 8, 8), herd('引路灯妖', MIDDLE, 20, 8, 8)],
    },
    {
      ground: pool(),
      theme: 'dusk',
      describe: '潭底的宝箱浮上来了',
      herds: [herd(CHEST, MIDDLE, 16, 6, 6), herd('寒潭水蛟', MIDDLE, 33, 7, 4)],
    },
    {
      ground: wood(),
      theme: 'vale',
      describe: '和行会一起追猎山君',
      herds: [herd(LORD, MIDDLE, 14, 0, 1), herd('荒野灰狼', MIDDLE, 26, 8, 6)],
    },
  ];
  const fields = DAY_FIELDS.filter(({ map }) => map);
  for (const [at, { ground, theme, describe, herds }] of places.entries()) {
    const { map: id = 0, name } = fields[at]!;
    c.map({ id, name, img: id, theme, cls: WITH_EXIT, safe: 0, canBuyRelive: 0 }, { ground, start: [MIDDLE, 35], npcs: [], herds });
    c.row('deliver', id, { id, showName: name, toMapId: id, describe, showText: '活动期间可往' });
  }
}
