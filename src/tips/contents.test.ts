import { afterEach, beforeEach, expect, test } from 'vitest';
import { Item, type ItemRow } from '../config/item';
import { attackTip, buffTip } from '../core/doors';
import { cm, gd } from '../core/live';
import type { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { skin, withSkin } from '../engine/skin';
import '../game/features';
import { Long } from '../net/Long';
import { BagEquipRender } from '../ui/item/BagEquipRender';
import { OTHERS_WORN, OWN_WORN } from '../ui/item/EquipItemRender';
import { tellOfWorn } from '../ui/item/WornTaps';
import { slotRecord } from '../ui/item/wornPieces';
import { testWindows } from '../ui/testWindows';
import { UIBase } from '../ui/UIBase';
import type { ArmRecord } from './equip/Piece';
import { TipsManager } from './TipsManager';
import { BuffSmallTips } from './windows/BuffSmallTips';
import { MainAttackTip } from './windows/MainAttackTip';

/** What players read, line by line, in tooltips of each kind. */

const attribute = (description: string, type = 1, group = 0) => ({ description, type, group, display: 1 });
const SWORD = 1;
const ARMOUR = 2;
const HAT = 3;
const RING = 4;
const BOOK = 5;
const tables = {
  attribute_score: {
    1: attribute('生命'),
    4: attribute('攻击'),
    5: attribute('攻击'),
    11: attribute('命中'),
    35: attribute('神力'),
    15: attribute('增伤', 2, 1),
    51: attribute('暴伤', 2, 2),
  },
  item: {
    [SWORD]: { [Item.id]: SWORD, [Item.name]: '剑', [Item.slot]: 1, [Item.suits]: '81#82', [Item.attributes]: '4#10|5#20|15#800|51#500' },
    [ARMOUR]: { [Item.id]: ARMOUR, [Item.name]: '甲', [Item.slot]: 5, [Item.suits]: '83' },
    [HAT]: { [Item.id]: HAT, [Item.name]: '冠', [Item.slot]: 4, [Item.suits]: '90#0' },
    [RING]: { [Item.id]: RING, [Item.name]: '戒', [Item.slot]: 2, [Item.power]: 50, [Item.bigType]: 2 },
    [BOOK]: { [Item.id]: BOOK, [Item.name]: '书', [Item.description]: '看这些：param2 都不错', [Item.textItems]: '9#1|9#1#2' },
  } as Record<number, ItemRow>,
  equipsuit2: {
    81: { num: 2, suit_name: '焚天', subType: '1#5#4', name: '剑#甲#冠', superClass: '83', att: '1#100' },
    82: { num: 3, desc2: '燃烧', subType: '1#5#4' },
    83: { num: 9, superClass: '81#0' },
    90: { num: 1 },
  },
  equipshenzhu: { 1: { [SWORD]: { attribute: '1#30', equip_add: 500 } }, 2: { [SWORD]: { equip_add: 300 } } },
  upStar: { 1: { 7: { attributeShow: '5#3' } } },
  niepan: { 1: { 4: { text: '雪落即化' } } },
  baoshiSuit: {
    1: { id: 1, type: '2', level: 5, name: '星辰' },
    2: { id: 2, type: '1', level: 5, name: '初琢' },
    3: { id: 3, type: '1', level: 9, name: '玲珑', tips: '更亮' },
  },
  skillwakesuit: { 10: { level: 10, attribute: '1#10' }, 15: { level: 15, attribute: '1#15' } },
  skill: { 7: { id: 7, name: '断水' } },
  skills_condition: { 7: { 1: { show: '战&法&道' } } },
  skillawaken: { 2: { 1: { 1: { level: 1, desc: '一' }, 5: { level: 5, desc: '五' } } } },
  global: { 20702: { value: '35' } },
};

let world: ReturnType<typeof testWindows>;
let all: TipsManager;
beforeEach(() => {
  world = testWindows(tables);
  Object.assign(gd.bag, { getStarArmId: () => 0 });
  Object.assign(gd.player, { career: 1, level: 60 });
  all = new TipsManager();
  all.init();
  world.live({ tips: all });
});
afterEach(() => {
  all.closeTip();
  world.close();
});

const textsOf = (group: Group): string[] =>
  group.children.flatMap(child => (child instanceof Label ? child.text.split('\n') : 'children' in child ? textsOf(child as Group) : []));
/** All lines of the main tooltip, without the signs that fill columns. */
const read = (): string[] => textsOf(all.curTip!).flatMap(line => line.replace(/[\s\u3000]+/g, ' ').trim() || []);
const cellsIn = (group: Group): number =>
  group.children.reduce((sum, child) => sum + (child instanceof BagEquipRender ? 1 : 'children' in child ? cellsIn(child as Group) : 0), 0);

const wear = (itemId: number, index: number, more: object = {}) => {
  const worn = { itemId, index, config: tables.item[itemId], ...more };
  gd.player.equipInfo[index] = worn as never;
  return worn as ArmRecord;
};

test('a worn piece tells what was done to it', () => {
  const lid = Long.createLongFromNumber(7);
  gd.player.shenZhuInfoLid[lid.toString()] = { type: 2 } as never;
  gd.niepan.NiePanDic[1] = { level: 4 };
  all.showTips(0, wear(SWORD, 1, { lid, itemStarBean: { level: 7 } }), 2);
  // The star adds 3, the god-casts 8 % of the upper attack; bonuses of other groups stay as they are.
  expect(read().slice(0, -6)).toEqual([
    ...['剑', '武器', '4', '需要等级：无要求', '基础属性', '攻击：10-20 (+3) (+1)', '神铸属性', '装备基础属性+8%', '生命：30'],
    ...['专属属性', '增伤：8%', '极品属性', '暴伤：5%', '涅槃效果', '★4', '雪落即化'],
  ]);
});

test("what raises a piece counts with the part for the piece's own career, and what two things add is one sum", () => {
  const staff = { ...tables.item[SWORD]!, [Item.career]: 2, [Item.attributes]: '4#10|5#20&11#10' };
  Object.assign(cm.item, { [SWORD]: staff });
  Object.assign(cm.niepan, { 1: { 4: { attribute: '5#7&11#3|1#50' } } });
  Object.assign(cm.upStar[1]!, { 7: { attributeShow: '5#9&11#2|1#30' } });
  gd.niepan.NiePanDic[1] = { level: 4 };
  const record = { ...wear(SWORD, 1, { itemStarBean: { level: 7 } }), config: staff };
  all.showTips(0, record, 2);
  // The last line is that of the suit.
  expect(read().filter(line => /^(命中|生命|攻击)/.test(line))).toEqual(['生命：80', '命中：10 (+2) (+3)', '生命：100']);
});

test('a closed way to a guard says what it needs', () => {
  Object.assign(cm, {
    wayGeter: { 1: { iconLink: '1' } },
    iconLinker: { 1: { id: 1, txt: '在行会商铺里用贡献兑换', link: '1#514', conditions: 9 } },
    conditions: { 9: { conditionType: 14, txt: '加入行会后开启' } },
  });
  all.showTips(13, { config: { [Item.useParam]: '1', [Item.wayGeter]: 1 } }, 2);
  const labels = (group: Group): Label[] =>
    group.children.flatMap(child => (child instanceof Label ? child : 'children' in child ? labels(child as Group) : []));
  world.tap(labels(all.curTip!).find(({ text }) => text.startsWith('在行会'))!);
  expect(world.notices).toEqual([['err', '加入行会后开启']]);
});

test('what sits on one head stands side by side, and gives its suits away for it', () => {
  for (const [slot, suit] of [
    [4, '81'],
    [406, '81'],
    [414, '81'],
  ] as const) {
    wear(HAT, slot, { config: { ...tables.item[HAT], [Item.slot]: slot, [Item.suits]: suit } });
  }
  tellOfWorn(slotRecord(4, OWN_WORN), { x: 700, y: 200 });
  const ends = [all.curTip, all.secondTips, all.thirdTips].map(tip => tip!.x + tip!.width);
  expect([ends.length, Math.max(...ends) <= world.stage.stageWidth, Math.min(all.curTip!.x, 0)]).toEqual([3, true, 0]);
});

test('a piece that nobody wears knows nothing of its slot', () => {
  gd.niepan.NiePanDic[1] = { level: 4 };
  all.showTips(0, { itemId: SWORD }, 3);
  expect(read()).not.toContain('雪落即化');
});

test("another player's weapon tells nothing of the own slot", () => {
  Object.assign(gd.forge, { mineStrength: { list: { 1: { index: 1, level: 7 } } } });
  Object.assign(gd.player, { otherPlayerEquip: { 1: { itemId: SWORD, index: 1 } }, chanShiData: { 1: { level: 2 } } });
  for (const [wearer, mode, told] of [
    [OWN_WORN, 2, true],
    [OTHERS_WORN, 4, false],
  ] as const) {
    wear(SWORD, 1);
    all.showTips(0, slotRecord(1, wearer), mode);
    expect([wearer, read().includes('7')]).toEqual([wearer, told]);
  }
});

test('rises of the attack that follow each other are celebrated as one', () => {
  Object.assign(gd.player, {
    lastAttribute: { 0: 100 },
    attribute: { 5: 200 },
    setLastAttribute: () => void (gd.player.lastAttribute[0] = 300),
  });
  const window = world.open(MainAttackTip);
  gd.player.attribute[5] = 300;
  world.open(MainAttackTip);
  world.pass(1200);
  expect([window.lab_num.text, window.lab_addNum.text]).toEqual(['300', '+200']);
});

test('a rise of the attack leaves the words of a window that opens below it', () => {
  Object.assign(gd.player, { lastAttribute: { 0: 100 }, attribute: { 5: 200 }, setLastAttribute: () => {} });
  const rise = world.open(MainAttackTip, null, attackTip.type);
  const before = rise.grp_num.x;
  world.open(withSkin(UIBase, skin('ScoreSkin', { w: 520, h: 500, parts: { txt_score: { text: '12 : 9', w: 520, h: 500 } } })));
  world.pass(250);
  expect([before < 520, rise.grp_num.x >= 520]).toEqual([true, true]);
});

test('a small tooltip of what has no words tells its name', () => {
  const tip = world.open(BuffSmallTips, buffTip.tell({ pox: 1, poy: 1, info: { specialParam: HAT } }));
  expect(textsOf(tip)).toEqual(['冠']);
});

test('a suit counts the pieces of its family alone, and lights the tiers that are reached', () => {
  for (const [itemId, slot] of [
    [SWORD, 1],
    [ARMOUR, 5],
    [HAT, 4],
  ] as const)
    wear(itemId, slot);
  all.showTips(0, { itemId: SWORD }, 3);
  const lines = read();
  expect(lines.slice(lines.indexOf('焚天'))).toEqual(['焚天', '(2/3)', '剑 甲', '冠', '生命：100', '燃烧']);
});

test.each([
  ['the weaker one of a pair', 20, 60, 20],
  ['the first one at equal power', 50, 50, 50],
  ['none while a place of the pair is free', 20, 0, undefined],
])('a ring is compared with %s', (_, first, second, shown) => {
  const ring = (power: number) => ({ config: { ...tables.item[RING], [Item.power]: power } });
  wear(RING, 2, ring(first));
  if (second) wear(RING, 9, ring(second));
  all.showTips(0, { itemId: RING }, 1);
  const other = all.secondTips?.visible ? (all.secondTips.data as ArmRecord | null) : null;
  expect(other?.config?.[Item.power]).toBe(shown);
});

test('a description shows the items that it names', () => {
  all.showTips(1, { itemId: BOOK }, 3);
  expect([read(), cellsIn(all.curTip!)]).toEqual([['书', '物品描述', '看这些：', '都不错'], 3]);
  Object.assign(cm.item[BOOK]!, { [Item.description]: undefined, [Item.textItems]: 0 });
  all.showTips(1, { itemId: BOOK }, 3);
  expect(read()).toEqual(['书']);
});

test.each([
  ['the gems of a kind, and the next tier', 40, 1, ['初琢', '全身等级之和达到：(6/5)', '玲珑', '全身等级之和达到：(6/9)', '更亮']],
  ['the last tier of a kind, and none of another kind', 40, 3, ['星辰', '全身等级之和达到：(6/5)']],
  [
    'awakening totals by fives',
    38,
    { type: 4, zsCfg: { level: 12 } },
    ['觉醒总等级:Lv10', '已激活', '生命：10', '觉醒总等级:Lv15', '未激活'],
  ],
  [
    'a skill in the words of the career',
    6,
    { id: 7, info: { skillId: 7, level: 0 }, awaken: [2, 4] },
    ['断水', '战', '1级效果(1/1):', '5级效果(3/5):'],
  ],
])('totals and skills: %s', (_, type, record, expected) => {
  Object.assign(gd.baoshi, { subType2Type: { 1: 1, 2: 3 }, getAllLv: () => 6 });
  gd.skill.newskillAwakenList[2] = 3;
  all.showTips(type, record, 3, 400, 200);
  const lines = read();
  expect(lines.filter(line => expected.includes(line))).toEqual(expected);
});
