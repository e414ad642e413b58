/*
 * Turns a table of countries into content: for each one a painted ground, a keeper, a map with
 * herds and a teleport row. All of them share one plan of size, entrance and beast places, so an
 * entry differs only in theme, texts, creatures and what its paint step adds. That step runs
 * first, and the roads and the entrance are drawn afterwards. The keeper is created before the
 * map, which needs the returned id.
 */
import type { Theme } from '../../src/art/world/ground/themes';
import type { Content } from './Content';
import { Ground } from './Ground';
import { recommendedAt } from './items';
import { RELIVE } from './maps';

/** A country beyond the valley: who waits at its edge, and what lives there, the strongest farthest from the start. */
interface Land {
  /**
   * Serves as map number, picture and teleport row alike. The guide in maps.ts offers a land only
   * if this number stands in his deliver list.
   */
  id: number;
  name: string;
  theme: Theme;
  words: string;
  /**
   * Shown on the teleport row only; what beasts really drop is set in monsters.ts.
   */
  finds: string[];
  keeper: [name: string, little: string, words: string];
  /**
   * Matched by position with GROUNDS, so at most six; a seventh would find no place and fail.
   */
  beasts: string[];
  plant: string;
  /** What lies about between the places of its beasts. */
  paint(ground: Ground): void;
}

const WIDTH = 130;
const HEIGHT = 100;
const START: [number, number] = [14, 88];
/** Where the beasts live, the nearest ones first. */
const GROUNDS: [x: number, y: number][] = [
  [40, 84],
  [76, 82],
  [110, 66],
  [76, 46],
  [36, 46],
  [62, 14],
];
const PLANTS = [112, 22] as const;
/** Blots of one kind, each a few cells large. */
const scatter = (ground: Ground, look: string, size: number, places: [number, number][]): void => {
  // Blots are wider than high: size 18 gives 18 by 13 cells.
  for (const [x, y] of places) ground.patch(look, x, y, size, Math.round(size * 0.7));
};

/**
 * Order counts: the position sets the recommended level and the keeper's model.
 */
const LANDS: Land[] = [
  {
    id: 1004,
    name: '月影沼',
    theme: 'dusk',
    words: '水会认人，灯会骗人',
    finds: ['灵羽', '强化石', '赤晶'],
    keeper: ['撑灯婆婆', '渡沼', '沼里的水浅，心事深。&别跟着蓝色的光走。'],
    beasts: ['月沼银狐', '墨沼玄龟', '幽泽毒蝎', '断戟残兵', '夜啼冥鸟', '引魂灯鬼'],
    plant: '沼心紫莲',
    paint(ground) {
      scatter(ground, 'w', 18, [
        [50, 60],
        [88, 60],
        [14, 56],
        [90, 26],
        [16, 14],
        [36, 20],
      ]);
      scatter(ground, 't', 9, [
        [56, 92],
        [92, 92],
        [56, 34],
        [100, 44],
        [82, 8],
      ]);
    },
  },
  {
    id: 1005,
    name: '流沙故道',
    theme: 'sand',
    words: '三天没水，五天没影',
    finds: ['赤晶', '强化石', '灵羽'],
    keeper: ['驼队阿拓', '商道', '跟紧驼铃，别跟紧我。&这条路上的石头，都朝西站着。'],
    beasts: ['流沙土狼', '金甲沙蝎', '风蚀石俑', '商道骨将', '赤漠火鸾', '镇墓铜牛'],
    plant: '沙海蓝晶',
    paint(ground) {
      scatter(ground, 'r', 6, [
        [56, 70],
        [92, 88],
        [94, 52],
        [54, 32],
        [20, 62],
        [88, 30],
        [24, 28],
        [46, 8],
        [82, 12],
      ]);
      scatter(ground, 'c', 14, [
        [50, 58],
        [88, 34],
        [16, 12],
      ]);
      scatter(ground, 'w', 10, [[96, 8]]);
    },
  },
  {
    id: 1006,
    name: '云上天阙',
    theme: 'vale',
    words: '云底下就是青岚镇',
    finds: ['龙骨', '赤晶', '灵羽'],
    keeper: ['守阙老人', '天门', '三百年，只有两个人走到这里。&另一个在塔底。'],
    beasts: ['天阙白鹤', '云海银蛟', '守门金狮', '星宿天兵', '九霄青鸾'],
    plant: '云上仙参',
    paint(ground) {
      // Each court spans x - 12 to x + 11, so the lamps below stand one cell inside its edges.
      // With five beasts here, the sixth court stays without a herd.
      for (const [x, y] of GROUNDS) ground.patch('p', x - 12, y - 9, 24, 18);
      scatter(ground, 'w', 16, [
        [50, 58],
        [88, 22],
        [12, 60],
        [14, 12],
      ]);
      for (const [x, y] of GROUNDS) for (const far of [-11, 10]) ground.fill('L', x + far, y, 1, 1);
    },
  },
];

/** The lands of the later story, each with a way from the town. */
export function writeLands(c: Content): void {
  // Paint is taken out of its land and called bare, so it must not use `this`.
  for (const [at, { id, name, theme, words, finds, keeper, beasts, plant, paint }] of LANDS.entries()) {
    const ground = new Ground(WIDTH, HEIGHT);
    paint(ground);
    for (const [x, y] of GROUNDS) ground.road('s', START, [x, y]);
    ground.patch('s', 6, 80, 16, 14).fill('O', 10, 92, 1, 1).safe(4, 80, 16, 16);
    const [person, little, depiction] = keeper;
    // Models 4303 to 4305 are also worn by townspeople in maps.ts. Deliver 1001 leads back to
    // town.
    const npc = c.npc({ name: person, title: person, little, depiction, model: 4303 + at, deliver: '1001', dialog: 460 });
    const herd = (beast: string, x: number, y: number, radius: number, count: number) => ({
      monster: c.id('monster', beast),
      x,
      y,
      radius,
      count,
    });
    // Levels asked for are 40, 60 and 80, just below the weakest beasts at 41, 60 and 81.
    c.map(
      { id, name, theme, img: id, cls: 1, safe: 0, recommend: recommendedAt(40 + 20 * at), ...RELIVE },
      {
        ground,
        start: START,
        npcs: [{ id: npc, x: START[0] + 2, y: START[1] - 3, dir: 4 }],
        herds: [...beasts.map((beast, i) => herd(beast, ...GROUNDS[i]!, 8, 8)), herd(plant, ...PLANTS, 6, 10)],
      },
    );
    const showReward = finds.map(find => `${c.id('item', find)}#1`).join('&');
    c.row('deliver', id, { id, showName: name, toMapId: id, describe: words, showReward, showText: '人人可往' });
  }
}
