import type { Content } from '../Content';
import { Ground } from '../Ground';
import { First, mapOfLords } from '../lords';

const STREET = 1320;
const W = 66;
const H = 26;
/** Two rows of people, one on each side of the paving. */
const SIDES = [11, 16];
const APART = 5;

/** Where the lords of the elements live, by the kind of play that the client lists for them. */
const ELEMENTS = ['锐金台', '青木台', '玄水台', '离火台', '厚土台'];
const FIRST_ELEMENT = 1341;
/** The kind of maps on which the lords of the elements live. */
const ELEMENT_PLAY = 15;

/** Maps on which one learns by standing there. */
export const TRAINING = [1301, 1304, 1305];

/** Stores of single people, and their rows. */
const Store = { pedlar: 9770, rewards: 9771 } as const;
const FIRST_ROW = 97_700;
const GOLD = 1;

/** What the zone knows of the things that can be done at a fire. */
export const Fire = { wood: 1, warmth: 2 } as const;

interface Person {
  dialog: number;
  name: string;
  little: string;
  depiction: string;
  [column: string]: unknown;
}

/** Who knows each of the trades: one person for every kind of dialog. */
const people = (c: Content): Person[] => [
  { dialog: 1, name: '炼体师傅', little: '炼体', depiction: '两处试炼，一处炼血，一处炼骨。', duplicateId: `${First.personal}#1303` },
  { dialog: 2, name: '山门向导', little: '向导', depiction: '要去哪里，还是先听我说说？', deliver: '1&前往山谷#1002#1003|2&回到镇上#1001' },
  {
    dialog: 3,
    name: '行脚老僧',
    little: '行脚',
    depiction: '走过的地方太多，一页写不下。',
    deliver: '1001#1002#1003#1301#1302#1303#1304#1305#1306#1308#1309#1310',
  },
  { dialog: 5, name: '洗冤僧人', little: '洗罪', depiction: '手上的血，洗得掉。心里的，看你自己。' },
  { dialog: 6, name: '旗使凌风', little: '旗使', depiction: '仙岛上三面大旗，谁占着就替谁说话。', param: '11#12#13', deliver: 1310 },
  { dialog: 7, name: '货郎阿福', little: '货郎', depiction: '针头线脑，跌打药酒，应有尽有！', param: Store.pedlar },
  { dialog: 9, name: '玉匠小满', little: '玉匠', depiction: '好玉，不雕可惜了。', param: '1075#1076' },
  { dialog: 10, name: '司灯仙子', little: '灯会', depiction: '今晚的热闹，你来不来？', param: '86&91' },
  { dialog: 11, name: '说书先生', little: '说书', depiction: '第一名 山中人\n第二名 一剑霜寒\n第三名 月下听蝉' },
  { dialog: 12, name: '赏功官', little: '赏功', depiction: '有功便赏，一日一领。', param: Store.rewards },
  { dialog: 13, name: '猎头领', little: '追猎', depiction: '林子里的死人又走动了。', deliver: 1301 },
  { dialog: 14, name: '龙城使者', little: '龙城', depiction: '各区的强者，都在那座古城里。', deliver: 1309 },
  { dialog: 15, name: '摆渡人', little: '渡口', depiction: '', deliver: '0|那片土地没有灯，自己小心。#1001#1002#1003' },
  { dialog: 16, name: '贵宾管事', little: '贵宾', depiction: '持有特权的贵客，请随我来。', deliver: '1002#1003' },
  { dialog: 17, name: '刻字先生', little: '铭文', depiction: '字刻在兵甲上，就是另一条命。' },
  {
    dialog: 19,
    name: '练功房教头',
    little: '练功',
    deliver: TRAINING.join('#'),
    button: '初级练功房#人人可进&中级练功房#三十级以上&高级练功房#七十级以上',
    depiction: '站在房中，每十秒所得经验：\n{0} / {1} / {2}&房中妖物不会让你清静。离开即止，随时可以再来。',
  },
  {
    dialog: 20,
    name: '招魂婆婆',
    little: '招魂',
    depiction: '只要代价够，什么都能唤来。',
    button: '召唤赤鬃山君#召唤裂岩石傀',
    param: ['赤鬃山君', '裂岩石傀'].map(name => c.id('monster', name)).join('#'),
  },
  {
    dialog: 21,
    name: '五行道人',
    little: '五行',
    depiction: '五行之主各守一方。',
    deliver: ELEMENTS.map((_, at) => FIRST_ELEMENT + at).join('#'),
  },
  { dialog: 27, name: '炼魂师', little: '炼魂', depiction: '戴上它，魂就拴在你身上了。' },
  { dialog: 621, name: '秘境守卫', little: '秘境', depiction: '里头的东西只认单独来的人。', duplicateId: '83001#83002#83003' },
  { dialog: 668, name: '琢玉大师', little: '琢玉', depiction: '石头里有什么，刀下去才知道。', param: '1075#1076#1077#1078#1079#1080' },
  {
    dialog: 7870,
    name: '守夜人',
    little: '篝火',
    depiction: '坐下烤烤火，夜还长。',
    button: '添柴#一份灯油，围着火的人都长经验&取暖#恢复生命与法力',
    param: `${Fire.wood}#${Fire.warmth}`,
  },
];

/** 百业街: a paved street between houses, with everybody who has something to offer. */
function street(): Ground {
  const ground = new Ground(W, H, 't').patch('.', 2, 3, W - 4, H - 6).fill('p', 3, 10, W - 6, 8);
  for (let x = 5; x < W - 10; x += 12) ground.fill('#', x, 4, 8, 4).fill('L', x + 9, 8, 1, 1);
  return ground.fill('O', W - 5, 14, 1, 1).safe(0, 0, W, H);
}

/** A street with one person for every kind of talk. */
export function write(c: Content): void {
  const npcs = people(c).map((row, at) => {
    const id = c.npc({ title: row.name, model: 4301 + (at % 7), ...row });
    return { id, x: 6 + APART * (at >> 1), y: SIDES[at % 2]!, dir: 4 };
  });
  c.map({ id: STREET, name: '百业街', img: STREET, cls: 1, safe: 0 }, { ground: street(), start: [8, 14], npcs, herds: [] });
  c.row('deliver', STREET, { id: STREET, showName: '百业街', toMapId: STREET, describe: '各行各业的能人都在这里', showText: '人人可往' });

  for (const [lord, name] of ELEMENTS.entries()) {
    const [id, condition] = [FIRST_ELEMENT + lord, First.need + lord];
    mapOfLords(c, id, name, [lord], condition);
    c.row('mapPlay', id, { id, name, mapType: ELEMENT_PLAY, monsterId: First.monster + lord, condition });
  }

  const daily = { singleLimit: '1#1' };
  const sells: [store: number, goods: string, count: number, price: number, more?: object][] = [
    [Store.pedlar, '金创药', 1, 20],
    [Store.pedlar, '回城卷', 1, 60],
    [Store.pedlar, '灯油', 1, 100, { singleLimit: '1#10' }],
    [Store.rewards, '金创药', 5, 0, daily],
    [Store.rewards, '灵羽', 2, 0, { ...daily, buyCondition: 20 }],
    [Store.rewards, '赤晶', 1, 0, { ...daily, buyCondition: 50 }],
  ];
  for (const [at, [sellId, goods, count, price, more]] of sells.entries()) {
    const id = FIRST_ROW + at;
    c.row('store', id, { id, index: at, sellId, itemId: `${c.id('item', goods)}#${count}`, price, moneyType: GOLD, ...more });
  }

  const activities = c.tables.dailyActivityTime as Record<number, object>;
  Object.assign(activities[86]!, { param: '1303' });
  Object.assign(activities[91]!, { param: '1304' });
  c.rows('liangongfang', { 1: { pointXp: '1#0#120|40#0#860' }, 2: { pointXp: '30#0#1900' }, 3: { pointXp: '70#0#5200' } });
  c.rows('global', { 990105: { value: '1#2#3' }, 990106: { value: ['灵羽', '金锤'].map(name => c.id('item', name)).join('#') } });
  // Quick cures cost charms from the third on.
  c.row('global', 23_002, { value: '3|2#20&6|2#40' });
  c.row('global', 34_908, { value: '3' }); // so much guilt shows over a head
}
