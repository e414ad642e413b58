import type { Content } from './Content';
import { Ground } from './Ground';
import { recommendedAt } from './items';

/** The dead may pay to stand up where they fell; each time costs more. */
export const RELIVE = { canBuyRelive: 1, hereReliveCost: '5#5#50' };

/** 青岚镇: a square with an old tree, streets in all four directions, a lake with an island in the east, woods around. */
function town(): Ground {
  const ground = new Ground(100, 100)
    .patch('t', -16, -14, 62, 34)
    .patch('t', 54, -14, 66, 38)
    .patch('t', -24, 58, 50, 60)
    .patch('t', 66, 76, 54, 44)
    .patch('w', 58, 34, 46, 36)
    .patch('w', 4, 30, 16, 9)
    .fill('.', 40, 24, 22, 46)
    .road('s', [49, 70], [49, 82], [49, 99])
    .road('s', [49, 28], [46, 14], [50, 2])
    .road('s', [14, 48], [7, 54], [6, 62])
    .road('s', [49, 80], [62, 76], [78, 74], [97, 74])
    .fill('p', 38, 42, 23, 13)
    .fill('p', 47, 26, 5, 46)
    .fill('p', 13, 46, 26, 4)
    .patch('p', 76, 41, 15, 13)
    .fill('b', 61, 47, 16, 3);
  const houses = [
    [38, 38, 8, 4],
    [53, 38, 8, 4],
    [37, 29, 8, 4],
    [54, 29, 7, 4],
    [27, 41, 8, 4],
    [17, 41, 7, 4],
    [28, 51, 7, 4],
    [18, 51, 7, 3],
    [38, 58, 8, 4],
    [53, 58, 7, 4],
    [39, 65, 7, 3],
    [53, 65, 7, 3],
    [80, 42, 7, 4],
  ];
  for (const [x, y, width, height] of houses) ground.fill('#', x, y, width, height);
  for (const [x, y] of [
    [39, 43],
    [46, 43],
    [53, 43],
    [59, 43],
    [39, 54],
    [46, 56],
    [52, 56],
    [59, 54],
    [46, 34],
    [52, 34],
    [46, 64],
    [52, 64],
    [46, 77],
    [52, 86],
    [25, 46],
    [15, 46],
    [36, 50],
  ]) {
    ground.fill('L', x, y, 1, 1);
  }
  for (const [x, y] of [
    [55, 45],
    [41, 53],
    [30, 46],
    [82, 51],
  ])
    ground.fill('S', x, y, 3, 1);
  for (const [x, y, width, height] of [
    [34, 34, 4, 3],
    [62, 29, 5, 6],
    [35, 56, 3, 6],
    [61, 60, 5, 5],
    [31, 35, 5, 4],
  ])
    ground.patch('t', x, y, width, height);
  return ground.fill('P', 42, 47, 3, 2).fill('G', 47, 71, 5, 1).fill('B', 52, 42, 1, 1).fill('O', 49, 94, 1, 1).safe(12, 24, 80, 48);
}

/** 听松谷: a valley between cliffs; the deeper one goes, the stronger what lives there. */
function valley(): Ground {
  const ground = new Ground(160, 120)
    .fill('c', 0, 0, 160, 6)
    .fill('c', 0, 0, 5, 120)
    .fill('c', 155, 0, 5, 120)
    .fill('t', 0, 114, 160, 6)
    .patch('t', 20, 60, 22, 18)
    .patch('t', 58, 84, 30, 14)
    .patch('t', 100, 60, 24, 20)
    .patch('t', 30, 14, 26, 14)
    .patch('w', 62, 30, 34, 26)
    .patch('w', 126, 84, 24, 16)
    .fill('c', 104, 22, 4, 26)
    .fill('c', 44, 32, 4, 22)
    .road('s', [20, 108], [50, 104], [52, 78], [48, 58], [56, 24], [100, 14], [132, 20])
    .road('s', [52, 78], [92, 80], [96, 62], [130, 56], [132, 20])
    .road('s', [92, 80], [118, 104], [146, 106])
    .patch('p', 124, 12, 20, 14)
    .patch('s', 14, 102, 14, 10)
    .fill('O', 18, 108, 1, 1)
    .safe(12, 102, 14, 10);
  for (const [x, y] of [
    [40, 90],
    [72, 72],
    [84, 100],
    [112, 50],
    [60, 18],
    [120, 40],
    [140, 70],
    [30, 40],
    [16, 84],
  ])
    ground.patch('r', x, y, 4, 3);
  return ground;
}

/** 无灯塔底: one round hall under the tower, where the king of the hills waits. */
function hall(): Ground {
  return new Ground(50, 50, 'c')
    .patch('p', 6, 6, 38, 38)
    .fill('L', 14, 14, 1, 1)
    .fill('L', 35, 14, 1, 1)
    .fill('L', 14, 35, 1, 1)
    .fill('L', 35, 35, 1, 1)
    .fill('O', 25, 42, 1, 1);
}

/** Teleports: the row that an NPC or a portal offers, and what one can find there. */
const ROADS: [number, string, string, string[]][] = [
  [1001, '青岚镇', '回到镇上', ['灯油']],
  [1002, '听松谷', '妖兽出没，结伴而行', ['狼牙', '强化石', '灵羽', '赤晶']],
  [1003, '无灯塔底', '赤鬃山君盘踞之地', ['赤晶', '灵羽']],
];

const HEALER = 861;
const WAREHOUSE = 542;
const RECYCLING = 671;
const TELEPORTS = 460;
const QUESTIONS = 4;

/** Name, calling, words, the places that they lead to, and the dialog they open where the places don't say it. */
const PEOPLE: [name: string, little: string, depiction: string, deliver: string, dialog?: number][] = [
  ['镇长青禾', '镇长', '灯火不灭，青岚镇就不会倒。&油尽了，灯就灭。所以要有人守着。&他守着塔底，已经三百年。', '1002', QUESTIONS],
  ['引路人阿灯', '传送', '想去哪儿？我这盏灯照得到。', '1002#1004#1005#1006#1003#1320'],
  ['铁匠老石', '铁匠', '好铁要趁热打。', ''],
  ['药铺三娘', '药铺', '伤成这样还往外跑？坐下，我看看。', '', HEALER],
  ['猎户青衫', '猎户', '谷里的狼越来越凶了。', ''],
  ['守谷人', '传送', '累了就回镇上歇歇。', '1001#1003', TELEPORTS],
  ['库吏周全', '仓库', '存进来的，一件都不会少。', '', WAREHOUSE],
  ['旧货郎', '回收', '旧刀旧甲都收，给的价钱公道。', '', RECYCLING],
];

/** Ways to somebody of the town, by the numbers that the client knows. */
const HELPERS: Record<number, string | [name: string, who: string]> = {
  1068: '药铺',
  10801: ['回收铺', '旧货郎'],
  10802: ['仓库', '库吏周全'],
  402001: '长街',
  9000003: '铁匠铺',
  9000004: '法宝铺',
};

/** The maps, who stands on them and where their monsters live. */
export function writeMaps(c: Content): void {
  for (const [id, showName, describe, finds] of ROADS) {
    const showReward = finds.map(name => `${c.id('item', name)}#1`).join('&');
    c.row('deliver', id, { id, showName, toMapId: id, describe, showReward, showText: '人人可往' });
  }
  for (const [index, [name, little, depiction, deliver, dialog = deliver ? 18 : 617]] of PEOPLE.entries()) {
    c.npc({
      name,
      title: name,
      little,
      depiction,
      model: 4301 + index,
      ...(deliver && { deliver }),
      ...(dialog === QUESTIONS && { button: '首页&灯为什么会灭&山君是谁' }),
      dialog,
    });
  }
  for (const [id, way] of Object.entries(HELPERS)) {
    const [showName, who] = [way].flat();
    c.row('deliver', id, { id: Number(id), showName, toMapId: 1001, ...(who && { toNpcId: c.id('npc', who) }) });
  }
  c.npc({ id: 48, name: '墓碑', title: '墓碑', little: '墓碑', depiction: '此地有强者倒下，不久将归来。', model: 4399, dialog: 617 });

  const npc = (name: string, x: number, y: number, dir = 4) => ({ id: c.id('npc', name), x, y, dir });
  const herd = (name: string, x: number, y: number, radius: number, count: number) => ({
    monster: c.id('monster', name),
    x,
    y,
    radius,
    count,
  });
  c.map(
    { id: 1001, name: '青岚镇', img: 1001, cls: 1, safe: 0, fmap: 'qinglan', recommend: recommendedAt(1), ...RELIVE },
    {
      ground: town(),
      start: [51, 50],
      npcs: [
        npc('镇长青禾', 49, 44),
        npc('引路人阿灯', 57, 49, 5),
        npc('铁匠老石', 56, 46),
        npc('药铺三娘', 42, 52),
        npc('猎户青衫', 51, 68),
        npc('库吏周全', 41, 48),
        npc('旧货郎', 54, 53),
      ],
      // Who hunts here shouldn't stumble through the gate to the valley.
      herds: [herd('草丛灰兔', 60, 80, 7, 8), herd('荒野灰狼', 36, 83, 7, 6)],
    },
  );
  c.map(
    { id: 1002, name: '听松谷', img: 1002, cls: 1, safe: 0, recommend: recommendedAt(10), ...RELIVE },
    {
      ground: valley(),
      start: [20, 106],
      npcs: [npc('守谷人', 22, 103)],
      herds: [
        herd('青岚灵草', 32, 92, 6, 10), // where newcomers can gather it in peace
        herd('荒野灰狼', 42, 106, 9, 8),
        herd('引路灯妖', 56, 92, 8, 8),
        herd('竹林青蛇', 48, 70, 8, 8),
        herd('寒潭水蛟', 56, 44, 9, 8),
        herd('石径蛛母', 62, 20, 9, 8),
        herd('九尾雪狐', 86, 76, 9, 8),
        herd('枯藤老树', 100, 92, 9, 7),
        herd('裂岩石傀', 92, 18, 8, 7),
        herd('无面阴将', 118, 58, 9, 8),
        herd('断崖牛魔', 140, 46, 9, 7),
        herd('离火朱雀', 134, 18, 8, 6),
        herd('青岚灵草', 80, 64, 12, 6),
      ],
    },
  );
  c.map(
    { id: 1003, name: '无灯塔底', img: 1003, cls: 1, safe: 0, duplicate: 1, night: 1 },
    { ground: hall(), start: [25, 38], npcs: [], herds: [herd('赤鬃山君', 25, 20, 1, 1), herd('裂岩石傀', 25, 28, 9, 4)] },
  );
}
