import type { Content } from '../Content';
import { reward } from '../goods';
import { First, LORDS, mapOfLords } from '../lords';

/** Kinds of instances and of maps. */
export const Depths = { hunt: 73, alone: 74, sealed: 78, gate: 49, element: 41 } as const;
/** Numbers of the first row of each; a map, the way there and its instance have one number. */
const Rows = {
  element: 4101,
  gate: 4901,
  hunt: 7301,
  alone: 7401,
  sealed: 7801,
  areas: 901,
  relics: 1001,
  relicWays: 10_201,
  spirits: 10_101,
  goals: 9201,
  spiritRealm: 8850,
} as const;
const DIGITS = ['一', '二', '三', '四', '五'];
/** What restores strength for the demon world: each by its number, and how much it gives. */
const RESTORERS = [
  { id: 187, name: '小回气丹', quality: 2, gives: 20 },
  { id: 188, name: '大回气丹', quality: 4, gives: 50 },
] as const;
const RESTORES = 872;
/** What gives one more attempt at the instances that one takes alone. */
const TOKEN = { id: 2176, name: '秘境令', icon: 'stone-tablet', quality: 4, stack: 99, useType: 874, useMode: 1 } as const;

const lordsFrom = (first: number, count: number): number[] => Array.from({ length: count }, (_, at) => (first + at) % LORDS.length);
const monsters = (lords: readonly number[]): string => lords.map(lord => First.monster + lord).join('#');

/** Instances that a player takes for himself: alone, on the hunt, and in the sealed realms. */
function writeInstances(c: Content): void {
  const token = c.id('item', '灵符');
  const instance = (id: number, lord: number, row: { tips: string; duplicateType: number; [column: string]: unknown }): void => {
    const condition = First.need + lord;
    mapOfLords(c, id, row.tips, [lord], condition, { duplicate: 1 });
    c.row('duplicate', id, {
      id,
      mapId: id,
      totalTime: 900,
      monsterId: First.monster + lord,
      showRewards: First.box + lord,
      condition,
      limitTimes: '1#5',
      showText: `${LORDS[lord]!.level}级`,
      ...row,
    });
  };
  for (const [at, name] of ['青龙', '赤龙', '玄龙', '白龙'].entries())
    instance(Rows.alone + at, at + 1, { tips: `${name}秘境`, duplicateType: Depths.alone, groupId: 9 });
  for (const [at, rank] of DIGITS.slice(0, 4).entries())
    instance(Rows.hunt + at, at + 2, { tips: `${rank}阶猎魂`, duplicateType: Depths.hunt, param: `${token}#${at + 1}` });
  for (const [at, floor] of DIGITS.entries())
    instance(Rows.sealed + at, at, {
      tips: `封魔${floor}层`,
      duplicateType: Depths.sealed,
      showText: '击杀首领消耗体力，体力每日恢复。',
      sweepCondition: First.need + 2,
      sweepCondition2: First.need + 2,
    });
  const multiples = (first: number, kind: object) =>
    Object.fromEntries(
      [1, 2, 3].map((multiple, at) => {
        const cost = { item: `${token}#${2 * multiple}`, condition: First.need + at };
        return [first + at, { id: first + at, multiple, ...kind, ...(multiple > 1 && cost) }];
      }),
    );
  for (const type of [Depths.hunt, Depths.alone]) c.row('dupmultiple', type, multiples(10 * type, { duplicatetype: type }));
  c.row('dupmultiple', Depths.gate, multiples(10 * Depths.gate, { mapplaygroup: Depths.gate }));
}

/** Maps with several lords: the floors of the dark gate, and the five elements. */
function writeMaps(c: Content): void {
  const map = (id: number, name: string, lords: readonly number[], condition: number, row: object): void => {
    mapOfLords(c, id, name, lords, condition);
    c.row('mapPlay', id, { id, name, monsterId: monsters(lords), condition, ...row });
  };
  for (const [at, floor] of DIGITS.entries()) {
    const id = Rows.gate + at;
    map(id, `黑暗之门${floor}层`, lordsFrom(at + 1, 5), First.need + at, {
      mapType: Depths.gate,
      groupId: Depths.gate,
      deliver1: Array(5).fill(id).join('#'),
    });
  }
  for (const [at, element] of ['金', '木', '水', '火', '土'].entries()) {
    const id = Rows.element + at;
    map(id, `${element}之塔`, lordsFrom(at, 3), First.need + at, {
      mapType: Depths.element,
      groupId: Depths.element,
      deliver1: id,
      showRewards: First.box + at,
      param: 10,
      param1: '3#50',
    });
  }
}

/** Areas and relics of the forbidden land, and the spirits of swords beside the dragon that sleeps. */
function writeChallenges(c: Content): void {
  const goods = (...names: string[]): string => names.map(name => c.id('item', name)).join('#');
  const row = (type: number, type1: number, typeName: string, lords: readonly number[], more: object): void => {
    const field = First.field + lords[0]!;
    const way = { deliver: field, mapid: field, openCondition: First.need + lords[0]! };
    c.row('bossTiaoZhan', type, { type, type1, typeName, condition: '', showid: monsters(lords), ...way, ...more });
  };
  for (const [at, name] of ['玄冥', '赤冥', '幽冥', '寂冥'].entries()) {
    const lords = lordsFrom(at, 3);
    const showReward = lords.map(lord => First.box + lord).join('|');
    row(Rows.areas + at, 9, `${name}禁地`, lords, { showReward });
  }
  for (const [at, name] of ['青石', '落日', '沉沙'].entries()) {
    const way = Rows.relicWays + at;
    c.row('deliver', way, { id: way, showName: `${name}遗迹`, toMapId: First.field + 2 * at });
    row(Rows.relics + at, 10, `${name}遗迹`, lordsFrom(2 * at, 4), {
      deliver: way,
      showReward: `${First.box + 2 * at}|${First.box + 2 * at + 1}`,
    });
  }
  for (const [at, name] of ['听风', '流火', '寒江', '惊雷'].entries())
    row(Rows.spirits + at, 101, `${name}剑灵`, [at + 1], { type2: at + 1, showReward: First.box + at + 1 });
  const prizes = reward(c, '龙骨 1，赤晶 5，灵羽 10，金锤 1');
  for (const [at, name] of ['车迟斗法', '藏宝之地', '沙城之战'].entries())
    row(410 + at, 98, name, [at + 2], { showReward: prizes, txt: '战场之内，可以夺走他人手中的宝物。' });
  row(404, 98, '跨服货运', [0], { showReward: goods('赤晶', '灵羽'), deliver: 5279, mapid: 5279 });
}

/** What the fall of so many bosses a day brings: goods, and turns of a wheel. */
function writeHunt(c: Content): void {
  const goals = [3, 8, 15, 30, 50].map((kills, at) => {
    const id = Rows.goals + at;
    c.row('goals', id, { id, count: kills, link: '1#549' });
    return [
      at + 1,
      {
        id: at + 1,
        type: 1,
        name: ['初猎', '夜猎', '围猎', '远猎', '狂猎'][at],
        goal: id,
        count: at + 1,
        reward: reward(c, `赤晶 ${at + 1}，灵羽 ${2 * at + 2}`),
      },
    ];
  });
  c.row('global', 135_201, { value: String(c.id('item', '龙骨')) });
  c.row('dailymission', 1, Object.fromEntries(goals));
  for (const [at, name] of ['赤晶', '灵羽', '金锤', '龙骨', '狼牙', '强化石', '经验丹', '灵符'].entries())
    c.row('hongbaoturntable', at + 1, { id: at + 1, num: at + 1, reward: reward(c, `${name} ${at + 1}`) });
}

/** The battlefield that servers fight over, and the bosses of the spirit realm there. */
function writeBattlefield(c: Content): void {
  const goods = (...names: string[]): string => names.map(name => c.id('item', name)).join('#');
  const lords = lordsFrom(1, 5);
  const field = First.field + 4;
  const way = { deliver: field, mapid: field };
  c.row('bossTiaoZhan', 14_001, {
    type: 14_001,
    type1: 99,
    condition: '',
    typeName: '热血战场',
    showid: monsters(lordsFrom(2, 4)),
    ...way,
  });
  c.row('xingdou', Rows.spiritRealm, {
    id: Rows.spiritRealm,
    groupId: 46_460,
    param: 9999,
    mapType: 46,
    map: field,
    deliver1: field,
    condition: '',
    xscondition: '',
    monsterId: monsters(lords),
    showRewards: goods('龙骨', '赤晶', '灵羽', '金锤'),
  });
  const ofDay = (value: string): { value: string } => ({ value: `0=${value}` });
  const places = ['第一名', '第二名', '第三名', '四至十名', '参与奖'];
  c.rows('global', {
    44301: ofDay(places.map(() => goods('龙骨', '赤晶', '灵羽')).join('|')),
    44305: ofDay(places.join('|')),
    44311: ofDay(places.map((_, at) => `acti_rank${at + 1}`).join('|')),
  });
}

/** Where the lords are met once more: below the gates, in sealed realms, in the forbidden land. */
export function write(c: Content): void {
  writeInstances(c);
  writeMaps(c);
  writeChallenges(c);
  writeHunt(c);
  writeBattlefield(c);
  for (const [at, { id, name, quality, gives }] of RESTORERS.entries()) {
    const use = { useType: RESTORES, useMode: 1, useParam: `体力+${gives}`, description: `恢复 ${gives} 点体力，用于魔神禁地。` };
    c.item({ id, name, quality, icon: 'potion-ball', stack: 99, ...use });
    c.row('store', 9187 + at, { id: 9187 + at, index: 50 + at, sellId: 3, itemId: id, price: 2 * gives, moneyType: 20 });
  }
  c.item({ ...TOKEN, description: '专属秘境的挑战次数各加一次。' });
  c.row('store', 9189, { id: 9189, index: 52, sellId: 3, itemId: TOKEN.id, price: 100, moneyType: 20 });
}
