import type { Content } from './Content';
import { expOf } from './monsters';
import { opensAt } from './steps';

/** What opens last opens at 86. */
const LAST_LEVEL = 100;

const TEXT_COLORS: Record<number, string> = {
  1: 'f4ead3',
  9: 'e1dac0',
  28: 'f4c566',
  29: 'f4ead3',
  31: 'e1dac0',
  32: '7cc8f0',
  33: 'f4c566',
  43: 'e1dac0',
  46: 'e1dac0',
  47: 'f4ead3',
  48: 'f4c566',
  49: 'ff7a66',
  50: '62e06a',
  54: 'f4ead3',
  57: 'ffe066',
  65: 'f4ead3',
  68: 'ff7a66',
  71: '74d6f5',
  79: 'f4ead3',
  80: 'f4c566',
  82: 'e1dac0',
  83: '62e06a',
  90: 'f4ead3',
  148: '7cc8f0',
  149: 'f4c566',
  158: '62e06a',
  168: '62e06a',
  175: 'e1dac0',
  184: '62e06a',
  193: 'f4ead3',
  194: 'f4c566',
  196: 'e1dac0',
  221: 'f4ead3',
  222: 'f4c566',
  228: 'e1dac0',
  229: 'f4c566',
  230: '62e06a',
  287: 'f4ead3',
  288: '7be37a',
  289: '74d6f5',
  290: 'e59bff',
  291: 'ff9a4a',
};

/** id, name, kind (1 plain, 3 with its share of the level, 2 percent), place in lists */
const ATTRIBUTES: [number, string, number, number][] = [
  [1, '生命', 1, 1],
  [36, '内力', 1, 2],
  [4, '攻击', 1, 3],
  [5, '攻击', 1, 3],
  [6, '防御', 1, 6],
  [7, '防御', 1, 6],
  [11, '命中', 1, 9],
  [12, '闪避', 1, 10],
  [20, '魔防', 1, 7],
  [21, '魔防', 1, 7],
  [63, '战魂', 1, 12],
  [64, '灵力', 1, 13],
  [65, '神威', 1, 14],
  [66, '悟性', 1, 15],
  [92, '魔法', 1, 4],
  [93, '魔法', 1, 4],
  [94, '道术', 1, 5],
  [95, '道术', 1, 5],
  // The line above the home screen shows these three from level 80 on.
  [265, '增伤', 2, 17],
  [50, '切割', 2, 18],
  [87, '减伤', 2, 19],
  [363, '免费治疗', 2, 20],
  [1002, '自动拾取', 2, 21],
  [1006, '随意传送', 2, 22],
];

/** What an attribute does, for who touches its row in the character window. A range tells the text of its upper half. */
const TOLD: Record<number, string> = {
  1: '生命耗尽便会倒下。',
  36: '施放技能会消耗内力。',
  5: '攻击越高，造成的伤害越高。',
  7: '防御越高，受到的伤害越低。',
  11: '命中越高，攻击越不容易落空。',
  12: '闪避越高，越容易躲开攻击。',
};

const WORDS: Record<number, string> = {
  1011: '双倍时段押镖，奖励翻倍。',
  1146: '新手保护中，其他玩家无法攻击你。',
  1177: '战场士气：倒下的次数越多，复活后的生命与攻击越高。',
  1218: '行会成员共同讨伐领主，出手者人人有奖。<br>领主倒下后，奖励立即放入背包。',
  1302: '神龙赐福',
  1303: '神龙在天，攻击与防御得到提升。',
  1307: '转职后保留等级与装备，技能将按新职业重新学习。',
  1328: '英雄转职后保留等级与装备，技能将按新职业重新学习。',
  1330: '每次倒下复活后，生命与攻击都会提升。<br>活动结束时，按积分发放奖励。',
  1600: '各区强者齐聚热血战场，首领由所有人一同讨伐。',
  1601: '每个区的最强者守护本区的战旗。<br>击败首领的区，人人都有奖励。',
  1603: '每个区的最强者守护本区的战旗。<br>击败首领的区，人人都有奖励，荣誉翻倍。',
  1604: '开区已久，热血战场的首领更加强大，奖励也更丰厚。',
  6041: '每次抽中一件宝物，抽中的不会再出。',
  6042: '在古迹中寻找发光的土堆，走近即可采集。',
  7903: '福利首领按时现身，人人可战。<br>参与讨伐便有奖励。',
  8011: '鱼塘会自己捕鱼。升级后，能捕到更珍贵的鱼，也能存下更多。',
  8701: '击败全部首领，即可获得丰厚奖励。',
  9001: '达到{0}级',
  9002: '转生{0}',
  9003: '开服第{0}天',
  9657: '击败守塔首领，归属者得全部掉落。',
  10004: '吞噬消耗材料，部件的属性随之提升。',
  9665: '觉醒后威力大增',
  9668: '觉醒后威力大增',
  9670: '觉醒后威力大增',
};

/** What the help buttons tell. */
const HELP: Record<number, string> = {
  93: '合服期间寻宝，奖池更加丰厚。寻得的宝物先存入仓库。',
  1007: '逐层挑战洞窟首领，首次通关另有奖励。',
  1008: '胜利提升段位，失败则会降低。赛季结束时按段位发放奖励。',
  1159: '离线时角色会继续历练，回来时即可领取所得。',
  1210: '每级礼包只能买一次，等级越高，折扣越大。',
  1296: '云商每日带来不同的货物，材料齐备便可交换。<br>激活第二档赞助后可自动熔炼。',
  1299: '放入同阶装备重铸，可随机得到更高一阶的装备。',
  1353: '设定之后，角色会自动前往地图战斗与拾取。',
  1590: '天赋点随经验提升，每条天赋各有所长。',
  2096: '战旗升级后，附近的同伴也会得到加成。',
  2118: '群星试炼逐层挑战，通过的层数越高，奖励越丰厚。',
  2119: '抽取星卡，集齐可激活图录，获得属性。',
  2120: '备齐材料即可合成，材料不足时可用元宝补足。',
  2190: '把玉胚放上石台，时辰到了便可领取。',
  2576: '唤来魂宠即可获得属性，再得同一只可让它升级。',
  2581: '收获按离线时长与角色等级计算，最多累计 24 小时。',
  5501: '天关一关强过一关，通关即可领取奖励。',
  6033: '巡航时角色会自动战斗，背包将满时请及时整理。',
  6048: '邀请好友进入游戏，好友升级后双方都有奖励。',
  6049: '技能觉醒后威力大增，需要消耗觉醒材料。',
  6061: '两个宝箱每日各可开启数次，箱中奖励出现的机会相同。',
  6062: '购买礼包时有机会暴击，得到多倍奖励。',
  9658: '赞助档位越高，可领取的福利越多。',
  9669: '离线后角色继续战斗，回来时领取收获。',
  9907: '提升每个部位的等级，整体达到要求可激活额外属性。',
  50018: '击败守层首领即可登上更高一层，首次登顶者留名于塔。',
};

/** Parameter -> the kinds of condition that it fits: one row of every kind, so that each rule can be seen at work. */
const CONDITIONS: Record<string, number[]> = {
  '': [14, 17, 18, 20, 29, 53, 280],
  '1': [
    1, 2, 3, 4, 5, 6, 8, 9, 10, 12, 15, 16, 31, 32, 41, 42, 43, 44, 48, 49, 52, 54, 61, 63, 64, 65, 66, 67, 70, 72, 73, 78, 102, 103, 118,
    120, 125, 126, 127, 128, 129, 130, 131, 134, 136, 137, 180, 209, 211, 222, 228, 233, 236, 238, 242, 243, 244, 246, 248, 249, 250, 251,
    256, 262, 266, 267, 273, 274, 277, 281, 288, 291, 292, 293, 297, 309, 331, 334, 336, 343, 345, 401, 403, 404, 408, 409, 415, 417, 418,
  ],
  '404': [234, 235, 283, 305, 344, 350],
  '1#1': [
    47, 71, 79, 100, 101, 107, 108, 109, 110, 116, 227, 230, 231, 232, 237, 239, 245, 259, 260, 263, 275, 276, 317, 319, 321, 332, 338, 340,
    346,
  ],
  '1#0#99': [62, 247, 257, 299, 300, 301, 302, 307, 308, 320, 333, 347, 402],
  '0#99': [37, 261, 306, 310, 311, 318, 342, 410],
  '1#2#3': [7, 68, 229, 271, 304, 315, 322, 335, 339, 341, 414],
  '1#60#0#5': [34],
  '0#0#1': [289, 290, 406],
  '0#404': [296, 330, 413],
  '0#4102444800': [55],
  '1#0#9#1': [240],
  '5001#5006': [241],
  '5014': [416],
};

/** Numbers, texts and gates that many windows read. */
export function writeRules(c: Content): void {
  for (const [id, textColor] of Object.entries(TEXT_COLORS)) {
    c.row('textstyle', id, { textColor });
    c.row('textstyle2', id, { textColor });
  }
  for (const [id, description, type, sort] of ATTRIBUTES)
    c.row('attribute_score', id, { description, type, sort, display: 1, show: 1, tips: TOLD[id] });
  c.rows('lang', { ...WORDS, ...HELP });
  for (let level = 1; level <= LAST_LEVEL; level++)
    c.row('level', level, { level, levelParam: 100 + level * 40, upgrade: Math.round(expOf(level) * (6 + 1.2 * level)) });

  for (const [conditionParam, types] of Object.entries(CONDITIONS)) {
    for (const conditionType of types)
      c.row('conditions', 5000 + conditionType, { conditionType, conditionParam, conditionParam2: '1#0#99', txt: `条件 ${conditionType}` });
  }
  for (const level of [5, 10, 15, 20, 30, 40, 50, 60])
    c.row('conditions', level, { conditionType: 1, conditionParam: level, txt: `达到${level}级` });
  c.row('open_level', 501, { 1: opensAt(5), 3: opensAt(5), 4: opensAt(20) });
  c.row('open_level', 518, { 0: opensAt(15) });
  c.row('open_level', 693, { 0: opensAt(15) }); // cruising
  c.row('open_level', 420, { 0: opensAt(20) }); // the fish pond

  c.row('iconLinker', 1, { id: 1, icon: 'shop', link: '1#520', txt: '商城', recommend: 1 });
  c.row('wayGeter', 1, { name: '商城购买', iconLink: 1, bset: 1 });
  c.row('wayGeter', 2155, { name: '商城购买', iconLink: 1, bset: 1 });
}
