import { bless, gainsOf, wordsOf } from '../blessing';
import type { Content } from '../Content';

/** Attributes that only good pieces have: id, name, group of the tooltip (1 exclusive, 2 best rolls), colour */
const RARE: [number, string, number, string][] = [
  [15, '伤害加成', 1, '74d6f5'],
  [29, '怪物爆率', 1, '74d6f5'],
  [51, '暴击伤害', 2, 'e59bff'],
  [158, '对首领伤害', 2, 'ff9a4a'],
];

/** What many gems give together. */
const GEMS = [{ 生命: 400 }, { 生命: 1500, 攻击: 60 }] as const;

/** The pieces of the burning sky: slot, name, silhouette, attributes */
const BURNING_SKY: [number, string, string, string][] = [
  [1, '赤霄剑·焚岳', 'broadsword', '4#1280|5#2360|11#24|15#800|51#3500|158#1200'],
  [5, '焚天甲', 'chest-armor', '1#5200|6#620|7#980|29#500'],
  [4, '焚天冠', 'crested-helmet', '1#2100|6#240|7#410'],
  [8, '焚天坠', 'gem-necklace', '4#310|5#540|51#1200'],
  [3, '焚天镯', 'bracers', '6#180|7#300'],
];
const FIRST_SUIT = 801;

/** What tooltips tell of: a suit, gems and inscriptions, a box, a book, and how pieces are raised. */
export function write(c: Content): void {
  for (const [id, description, group, color] of RARE)
    c.row('attribute_score', id, { description, type: 2, sort: 20 + id, display: 1, group, color });
  c.item({
    name: '青鸾神像',
    icon: 'eagle-head',
    slot: 461,
    quality: 6,
    level: 50,
    step: 3,
    stack: 1,
    power: 9800,
    attributes: '1#3600|4#210|5#330',
    modelEffect: 602,
    description: '供在灯下的神像，夜里偶有羽声。',
  });
  const suits = `${FIRST_SUIT}#${FIRST_SUIT + 1}`;
  for (const [slot, name, icon, attributes] of BURNING_SKY)
    c.item({
      name,
      icon,
      slot,
      attributes,
      suits,
      quality: 5,
      level: 55,
      step: 8,
      stack: 1,
      power: 18_640 + slot * 910,
      ...(slot === 1 && {
        career: 1,
        model: 92_107,
        buffs: 511,
        stars: 2,
        starAttributes: '5#120&5#240&5#480',
        description: '剑出如焚山，百里见赤霄。',
        recycle: `${c.id('item', '赤晶')}#12&1#80000`,
      }),
    });
  const shared = { subType: '1#5#4#8#3', name: '赤霄剑#焚天甲#焚天冠#焚天坠#焚天镯', suit_name: '焚天' };
  c.rows('equipsuit2', {
    [FIRST_SUIT]: { ...shared, num: 3, desc1: '[3件]', att: '4#320|5#640' },
    [FIRST_SUIT + 1]: { ...shared, num: 5, desc1: '[5件]', att: '1#8000' },
  });
  bless(c, 511, '焚岳', 'burning-embers', { 攻击: 120 });

  // What is done to pieces
  c.row('upStar', 1, { 7: { attributeShow: '5#320' } });
  const gem = { kind: 901, quality: 4, stack: 99 };
  c.item({ ...gem, name: '赤炎石', icon: 'fire-gem', step: 5, attributes: '4#60|5#120', description: '镶在兵器上，剑气带火。' });
  c.item({
    ...gem,
    name: '碧波石',
    icon: 'floating-crystal',
    kind: 902,
    step: 3,
    attributes: '1#900',
    description: '握在手里，微微发凉。',
  });
  const inscription = c.item({
    name: '破军铭文',
    icon: 'rune-sword',
    quality: 5,
    stack: 1,
    useType: 228,
    description: '刻在兵器上的古字。',
  });
  c.row('mingwen', inscription, { name: '破军·贰', level: 2, group: 1, attribute: '4#130|5#260', percentage: '5#300' });

  // What totals and skills give
  const tier = (id: number, level: number, name: string) => ({ id, type: 1, level, name });
  c.rows('baoshiSuit', {
    1: { ...tier(1, 6, '初琢之石'), tips: wordsOf(GEMS[0]), attribute: gainsOf(GEMS[0]) },
    2: { ...tier(2, 20, '玲珑之石'), tips: wordsOf(GEMS[1]), attribute: gainsOf(GEMS[1]) },
  });
  c.rows('strengthensuit', {
    1: { ...tier(1, 10, '微光'), attribute: '4#80|5#120' },
    2: { ...tier(2, 40, '流火'), attribute: '4#240|5#360', percentage: '5#300' },
  });
  c.rows('shenqiupsuit', {
    1: { id: 1, level: 30, attr: '1#2400' },
    2: { id: 2, level: 80, attr: '1#6000|5#300' },
  });
  // The tip asks for a row at each fifth level.
  for (let level = 5; level <= 70; level += 5)
    c.row('tfSuit', level, { level, attribute: `1#${level * 90}|4#${level * 2}|5#${level * 4}` });
  c.row('global', 18901, { value: '71' });
  c.row('global', 630_009, { value: '1#4#5#8' }); // the slots of this suit
  c.row('skillSpecial', 71, { desc: '命中后使目标减速 20%，持续 2 秒。' });
  const levels = {
    1: { level: 1, desc: '伤害提升 10%。' },
    2: { level: 2, desc: '波及范围增加一格。' },
    4: { level: 4, desc: '有 15% 的几率立即再次施放。' },
  };
  c.row('skillawaken', 1, { 1: levels, 2: levels, 3: levels });
  c.row('shouhu', 1, { type: 1, tianfu: 512, effect: 95_001 });
  c.row('buff', 512, { id: 512, buffName: '引路', icon: 'incense', txt: '天赋：夜里视野更远，不易迷路。' });
  c.rows('shouhuskill', {
    1: { type: 1, name: '照影', desc: '每 10 秒照出附近的隐身者。', level: '1#3' },
    2: { type: 1, name: '暖光', desc: '脱离战斗后每秒恢复 2% 生命。', level: '3#5' },
  });
  c.item({
    name: '引路灯灵',
    icon: 'lantern',
    quality: 5,
    stack: 1,
    useParam: 1,
    wayGeter: 1,
    power: 6400,
    description: '愿为人照一段路的灯。',
  });

  // Items that tell of more than themselves
  c.item({
    name: '焚天宝匣',
    icon: 'chest',
    quality: 5,
    stack: 9,
    useType: 222,
    typeName: '宝匣',
    description: '从中选取一件焚天装备。',
    useParam: BURNING_SKY.map(([, name]) => `${c.id('item', name)}#1`).join(';'),
  });
  c.item({
    name: '流萤羽衣匣',
    icon: 'butterfly',
    quality: 6,
    stack: 1,
    useType: 4,
    useParam: 101,
    typeName: '时装',
    level: 30,
    attributes: '1#1200|4#40|5#80',
    description: '打开后获得时装「雪夜行衣」。雪夜里穿着它，连脚印都会消失。',
  });
  for (const [style, textColor] of Object.entries({
    62: 'f4c566',
    74: 'f4c566',
    174: '9aa7a3',
    176: 'e59bff',
    200: 'e1dac0',
    224: 'f4c566',
  })) {
    c.row('textstyle', style, { textColor });
    c.row('textstyle2', style, { textColor });
  }
  c.rows('lang', { 418: '被击败时不会掉落，剩余 {0} 次。', 2590: '强散时不会掉落，剩余 {0} 次。' });
}
