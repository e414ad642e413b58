import { bless, gainsOf, wordsOf } from '../blessing';
import type { Content } from '../Content';
import { closedTabs, levels, openAt, suitOfSix } from '../steps';

const MAIN = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const MAIN_NAMES = ['刃', '戒', '镯', '冠', '甲', '履', '带', '链', '环', '钏'];
const SWORDS = ['弑月', '吞日', '裂风', '断潮', '焚霄', '镇岳', '惊雷', '寒渊', '逐影', '噬魂', '归墟', '无相'];
const SWORD_ICONS = [
  ...['ancient-sword', 'piercing-sword', 'shining-sword', 'spinning-sword', 'broadsword', 'rune-sword'],
  ...['pointy-sword', 'sword-brandish', 'sword-spin', 'sword-slice', 'sword-array', 'blade-fall'],
];
const RUNES = ['炎', '潮', '岳'];
const TRIGRAMS = ['乾', '坤', '震', '巽', '坎', '离', '艮', '兑'];
const ANTIQUES = ['错金壶', '青瓷盏', '鎏金镜', '玉蝉', '铜雀灯', '素琴', '竹简', '虎符', '九龙鼎', '长信宫灯'];
const ANTIQUE_ICONS = [
  'amphora',
  'teapot',
  'shinto-shrine-mirror',
  'butterfly',
  'magic-lamp',
  'lyre',
  'bamboo',
  'tiger-head',
  'cauldron',
  'lantern',
];
/** The suits of the demon swords. */
const DEMON_SUITS: [id: number, name: string][] = [
  [811, '残阳'],
  [821, '长夜'],
];
const DEMON_SWORDS = 465;
/** Its page is still to come. */
const SWORD_SOULS = 3;
const REALMS = ['凡尘', '灵台', '紫府', '天阙'];
const REALM_ICONS = ['mountains', 'lotus', 'pagoda', 'sun'];
const SERIES = ['光明', '末日', '雷霆', '海神', '昊天', '神罚'];
/** Pieces that give the blade of a series this rank at once. */
const BLADE = { id: 93_900, rank: 5 };
const DEVOURING = 11;
const FIRST = { sword: 3331, realm: 6000 };
const Kind = { rune: 36, starArm: 999, antique: 1200, realm: 2001 };
const TRIGRAM = 11;
const COIN = 1;

/** Series of equipment beside the main ten pieces: demon swords and their runes, trigrams, antiques, realms, thunder gods. */
export function write(c: Content): void {
  const [stone, crystal, feather] = ['强化石', '赤晶', '灵羽'].map(name => c.id('item', name));
  const cost = (level: number) => `${crystal}#${level}`;
  const gains = (level: number, more = 1) => `1#${level * 70 * more}|4#${level * 3 * more}|5#${level * 5 * more}`;
  const always = openAt(1);

  c.row('open_level', DEMON_SWORDS, closedTabs([SWORD_SOULS]));
  const demonSuits = DEMON_SUITS.map(([id, name], half) =>
    suitOfSix(c, id, name, FIRST.sword + half * 6, SWORDS.slice(half * 6, half * 6 + 6), gains),
  );
  for (const [i, name] of SWORDS.entries()) {
    const slot = FIRST.sword + i;
    const look = { icon: SWORD_ICONS[i]!, quality: 4 + (i % 3), stack: 1, step: 1 + (i % 4), power: 1200 + i * 90 };
    const more = { suits: demonSuits[Math.floor(i / 6)], description: '剑中有一声不肯散的低吼。' };
    c.item({ name: `魔装·${name}`, slot, ...look, useParam: String(i % 4), attributes: gains(4), ...more });
    c.row(
      'strengthen',
      slot,
      levels(30, level => ({ type: 7, condition: always, cost: `${stone}#${level}`, attribute: gains(level) })),
    );
    const step = (level: number) => ({
      ...(level >= 5 && { fushi: 1 + Number(level >= 8) }),
      txt: `铸灵 ${level} 阶：魔装的低吼更近了一步。`,
    });
    c.row(
      'strengthengujian',
      slot,
      levels(10, level => ({ condition: always, cost: cost(level * 2), attribute: gains(level, 2), ...step(level) })),
    );
  }
  for (const [i, type] of RUNES.entries()) {
    const rune = (rank: number) =>
      c.item({
        name: `${type}纹符石·${'一二三四'[rank - 1]}`,
        kind: Kind.rune,
        slot: i + 1,
        step: rank,
        bigType: 3,
        stack: 1,
        quality: rank + 1,
        attributes: gains(rank),
        description: '可嵌入魔装的符石孔。',
      });
    const ranks = [1, 2, 3, 4].map(rank => {
      const item = rune(rank);
      const suit = (num: number) => (suitlevel: number) => ({
        item,
        num,
        rank,
        subType: i + 1,
        suitlevel,
        typename: `${type}纹`,
        txt: `${type}纹套装：${suitlevel ? '' : '未激活，首级'}${wordsOf({ 攻击: rank * num * Math.max(1, suitlevel) })}`,
        ...(suitlevel && {
          cost: cost(suitlevel * rank),
          attribute3: `${gains(suitlevel)}|${gainsOf({ 攻击: rank * num * suitlevel })}`,
        }),
      });
      const tiers = [2, 4, 8].map(num => [num, Object.fromEntries([0, 1, 2, 3].map(level => [level, suit(num)(level)]))]);
      return [rank, Object.fromEntries(tiers)];
    });
    c.row('fuwensuit', i + 1, Object.fromEntries(ranks));
  }

  for (const [i, sign] of TRIGRAMS.entries())
    for (let grade = 1; grade <= 5; grade++) {
      const id = c.item({
        name: `${sign}卦·${'一二三四五'[grade - 1]}阶`,
        bigType: TRIGRAM,
        slot: i + 1,
        step: grade,
        quality: grade + 1,
        stack: 1,
        attributes: gains(grade),
        recycle: `${COIN}#${grade * 500}`,
        description: '八卦之一，可佩于八方。',
      });
      const row = (level: number) => ({ attribute: gains(level), cost: cost(level * grade), showhuishou: `${COIN}#${level * 300}` });
      c.row('gossip', id, levels(10, row));
    }
  c.row('global', 210_021, { value: TRIGRAMS.map((_, i) => `${i + 1}#${i < 5 ? always : openAt(i * 7)}`).join('|') });

  const antiques = ANTIQUES.map((name, i) =>
    c.item({
      name,
      kind: Kind.antique,
      useParam: String(i + 1),
      step: 1 + (i % 4),
      quality: 3 + (i % 5),
      stack: 1,
      icon: ANTIQUE_ICONS[i]!,
      attributes: gains(2 + i),
      recycle: `${COIN}#${(i + 1) * 800}`,
      description: '识货的人才看得出它的年岁。',
    }),
  );
  const unknown = { kind: Kind.antique, icon: 'pouch-with-beads', quality: 2, stack: 99, description: '蒙尘的旧物，请人鉴定一下吧。' };
  const event = { id: 501_201, group: 0, name: '鉴宝', showType: 0, timeType: 1, startTime: 1, overTime: 9999 };
  c.row('activitys', event.id, { ...event, param: '0#2' });
  c.row('global', 500_103, { value: '100' });
  c.row('global', 500_104, { value: String(c.item({ name: '蒙尘古物', ...unknown })) });
  for (const [i, showCurio] of antiques.entries())
    c.row('curio', i + 1, { id: i + 1, showCurio, condition: i < 6 || i > 7 ? always : openAt(i * 7) });

  const group = (name: string, slots: number[]) => Object.fromEntries(slots.map(slot => [slot, { name, cost: `${feather}#5` }]));
  c.rows('cover1', { 1: group('兵甲', [1, 5, 4, 6, 7]), 2: group('首饰', [8, 2, 3, 9, 10]) });

  for (const [i, slot] of [1, 5, 4].entries()) {
    const arm = c.item({
      name: `天狼星装·${MAIN_NAMES[slot - 1]}`,
      kind: Kind.starArm,
      slot,
      step: 1,
      quality: 7,
      stack: 1,
      attributes: gains(9),
      description: '可融入同部位的装备。',
    });
    c.row('star', i + 1, { id: i + 1, itemid: arm, starlv: 1, cost: cost(5) });
  }
  c.row('global', 80_101, { value: '1#5#4' });
  c.row('global', 20_701, { value: '3' });

  const tiers = REALMS.map((_, i) => i + 1);
  for (const tier of tiers) {
    const slots = MAIN.map((_, i) => FIRST.realm + (tier - 1) * 10 + i);
    for (const [i, slot] of slots.entries())
      for (const step of [1, 2])
        c.item({
          name: `${REALMS[tier - 1]}${MAIN_NAMES[i]}${step > 1 ? '·改' : ''}`,
          kind: Kind.realm,
          slot,
          step,
          quality: tier + step,
          stack: 1,
          attributes: gains(tier * step),
          power: tier * step * 400,
          description: '境界所化的装备。',
        });
    const need = tier < 3 ? always : openAt(tier * 14);
    const words = { name: REALMS[tier - 1], tips: '上一境界已有 {0} 点，尚未圆满', tips1: `前一境界圆满后开启` };
    const attname = slots.map(() => '此件属性：').join('#');
    c.row('shenghun', tier, {
      id: tier,
      ...words,
      icon: REALM_ICONS[tier - 1],
      conditions: need,
      showconditions: always,
      subtype: slots.join('#'),
      attname,
    });
  }
  const perSlot = (value: number) => tiers.flatMap(() => MAIN.map(() => value)).join('#');
  c.row(
    'shenghun_strengthen',
    tiers.join('#'),
    levels(10, level => ({
      attribute: gains(level),
      percentage2: perSlot(level * 50),
      equipSlot: tiers.join('#'),
      cost: cost(level),
      condition: perSlot(openAt(level * 5)),
    })),
  );

  for (const slot of MAIN)
    c.row(
      'equipguanzhu',
      slot,
      Object.fromEntries(
        Array.from({ length: 11 }, (_, level) => [
          level,
          {
            ...(level && { attribute: gains(level, 2), suffix: `·魔魂${level}` }),
            ...(level < 10 && { cost: `${crystal}#${level + 2}&${feather}#${level + 1}` }),
          },
        ]),
      ),
    );
  const soul = 9601;
  bless(c, soul, '魔魂觉醒', 'soul', { 生命: 3000 });
  const soulTier = (pieces: number) => (level: number) => ({
    attribute: gains(level * pieces),
    percentage: `1#${level * pieces * 10}`,
    ...(pieces === 10 && level >= 5 && { newsuit: soul }),
  });
  for (const pieces of [3, 6, 10]) c.row('equipguanzhusuit', pieces, levels(10, soulTier(pieces)));

  const part = (series: string, name: string, more: object = {}) =>
    levels(9, level => ({
      name: `${series}${name}`,
      group: 1,
      condition: openAt(level * 4),
      cost: cost(level * 2),
      attribute: gains(level, 3),
      ...(level > 3 && { percentage: `1#${level * 8}` }),
      ...more,
    }));
  const suit = (pieces: number) => (level: number) => ({
    attribute: gains(level * pieces),
    percentage: `1#${level * pieces * 5}`,
    buffdesc: '雷光绕身，众部件同鸣。',
    ...(pieces === 10 && level >= 5 && { newsuit: soul }),
  });
  c.row('global', 135_111, { value: '0#101#102#101#102#101#102' });
  c.row('global', 15_202, { value: MAIN.join('#') });
  for (const [i, name] of SERIES.entries()) {
    const look = { icon: 'shining-sword', quality: 6, stack: 1, recycle: `${crystal}#10` };
    const blade = c.item({ id: BLADE.id + i, name: `${name}真刃`, ...look, description: `${name}刃有了它，立成五阶。` });
    const parts = Object.fromEntries(MAIN.map((slot, at) => [slot, part(name, MAIN_NAMES[at]!)]));
    Object.assign(parts[1]![BLADE.rank]!, { costup: `${blade}#1` });
    c.row('leishen', i + 1, parts);
    c.row('leishensuit', i + 1, Object.fromEntries([3, 6, 10].map(pieces => [pieces, levels(9, suit(pieces))])));
    const boost = (level: number) => ({
      condition: always,
      cost: `${feather}#${level * 5}`,
      attribute: gains(level, 4),
      txt: `${name}系列全部件的威能提升。`,
    });
    c.row('leishenzengfu', i + 1, levels(10, boost));
  }
  const eaters = MAIN.slice(0, 8).map((slot, at) => [
    slot,
    part('吞天', MAIN_NAMES[at]!, { position: at + 1, type: slot, tunshiLimit: 60 }),
  ]);
  c.row('leishen', DEVOURING, Object.fromEntries(eaters));
  c.row('leishensuit', DEVOURING, Object.fromEntries([4, 8].map(pieces => [pieces, levels(9, suit(pieces))])));
  c.rows('global', {
    431009: { value: `${crystal}#1&${COIN}#500` },
    431010: { value: '1#25|6#1|7#1' },
    431013: { value: '4#2|5#3;1#5' },
    431024: { value: '1#2' },
    431026: { value: '10#20#30' },
  });
  c.row('lang', 10_003, '吞噬消耗材料提升部件的吞噬等级，吞满一段可令部件多显一阶。');
}
