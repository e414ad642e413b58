import type { Content } from '../Content';
import { Ground } from '../Ground';
import { hollow } from '../lords';

const SIZE = 40;
const MIDDLE = SIZE / 2;
export const SPOILS = 97_420;

interface Field {
  id: number;
  name: string;
  describe: string;
  cls?: number;
  beasts: [name: string, count: number][];
  /** Kinds of map plays, or of instances: the client's pages follow them. */
  play?: number;
  instance?: number;
  /** Every match has a map of its own. */
  own?: 1;
  ground?: Ground;
}
const ISLAND = new Ground(SIZE, SIZE, 'w').patch('s', 3, 3, SIZE - 6, SIZE - 6).patch('.', 6, 6, SIZE - 12, SIZE - 12);
const CANYON = 1317;
const LORDS_FIELD = 1312;
/** Where its strongholds stand: the first one among those who hold it. */
const STRONGHOLDS: [txt: string, x: number, y: number][] = [
  ['断桥', 20, 12],
  ['东崖', 30, 20],
  ['西崖', 10, 20],
];
const FIELDS: Field[] = [
  { id: 418, name: '乱斗台', describe: '两营混战，十分钟见分晓', cls: 36, beasts: [['断崖牛魔', 8]], play: 40 },
  {
    id: 1311,
    name: '黄金战场',
    describe: '三位首领各守一方，击败一位消耗20点封印值',
    play: 11,
    beasts: [
      ['赤鬃山君', 1],
      ['无面灯主', 1],
      ['千年鹤妖', 1],
    ],
  },
  { id: LORDS_FIELD, name: '领主台', describe: '各行会合力，讨伐领主', beasts: [['赤鬃山君', 1]], instance: 38 },
  { id: 1313, name: '王者台', cls: 58, describe: '三人成阵，胜者为王', beasts: [['无面阴将', 3]], instance: 31, own: 1 },
  { id: 1315, name: '同心台', describe: '三人对三人', cls: 114, beasts: [['无面阴将', 3]], instance: 79, own: 1 },
  {
    id: 1316,
    name: '决战海岛',
    cls: 57,
    describe: '两军登岛，先得满分者胜',
    beasts: [['无面阴将', 5]],
    instance: 29,
    own: 1,
    ground: ISLAND,
  },
  { id: CANYON, name: '勇者峡谷', cls: 61, describe: '守住峡谷，勇者无畏', beasts: [['无面阴将', 5]], own: 1 },
  { id: 1318, name: '群雄逐鹿', cls: 66, describe: '行会相争，积分定胜负', beasts: [['无面阴将', 5]], instance: 36, own: 1 },
  { id: 1314, name: '夺宝秘境', describe: '击败守宝首领，归属者得宝', cls: 107, beasts: [['赤鬃山君', 1]], own: 1 },
];
/** In the wood of the dead everybody hunts whoever has the reward. */
const HUNT = { id: 1301, mapId: 1301, duplicateType: 51, totalTime: 600, tips: '亡者林', showRewards: SPOILS } as const;
/** Matches bring their fighters to the others. */
const BY_COACH = FIELDS.filter(({ own }) => !own);

/** Fields on which something is won or lost at a set time. */
export function write(c: Content): void {
  c.row('guwu', LORDS_FIELD, { gold: '20#500', diamond: '2#10' });
  c.row('box', SPOILS, { items: `${c.id('item', '赤晶')}-5;${c.id('item', '灵羽')}-10` });
  for (const { id, name, describe, cls = 1, beasts, play, instance, own: duplicate, ground = hollow(SIZE) } of FIELDS) {
    const herds = beasts.map(([monster, count], at) => ({
      monster: c.id('monster', monster),
      x: MIDDLE + 7 * (at - (beasts.length >> 1)),
      y: 12,
      radius: Math.min(6, count),
      count,
    }));
    c.map({ id, name, img: id, cls, safe: 0, duplicate }, { ground, start: [MIDDLE, 28], npcs: [], herds });
    c.row('deliver', id, { id, showName: name, toMapId: id, describe, showText: '人人可往' });
    if (play) c.row('mapPlay', id, { id, name, mapType: play });
    if (instance)
      c.row('duplicate', id, { id, mapId: id, duplicateType: instance, totalTime: 600, tips: name, showRewards: SPOILS, buyTimes: '5#20' });
  }
  c.row('duplicate', HUNT.id, HUNT);
  // More battles of the king contest and of the canyon can be bought.
  c.row('duplicate', 67001, { id: 67001, buyTimes: '5#100' });
  const canyon = { mapId: CANYON, duplicateType: 33, totalTime: 600, tips: '勇者峡谷' };
  c.row('duplicate', 69001, { id: 69001, ...canyon, buyTimes: '5#30', showRewards: SPOILS });
  for (const [at, [txt, x, y]] of STRONGHOLDS.entries()) {
    const id = at + 1;
    c.row('kuafuduodian', id, { id, txt, x, y });
    const npc = c.npc({ name: txt, title: txt, little: txt, depiction: '守住这里，峡谷便是你的。', model: 4399, dialog: 617 });
    c.places.get(CANYON)!.npcs.push({ id: npc, x, y, dir: 4 });
  }
  const coachman = c.tables.npc![c.id('npc', '车夫老马')] as { deliver: string };
  coachman.deliver += BY_COACH.map(({ id }) => `#${id}`).join('');
  c.rows('kfbiqiReward', c.tables.biqiReward as never);
}
