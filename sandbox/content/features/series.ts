import type { Content } from '../Content';
import { openAt } from '../steps';

const COUNTED = [...'壹贰叁肆伍陆柒捌玖拾'];
const BEASTS = [...'鼠牛虎兔龙蛇马羊猴鸡狗猪'];
const SIGNS = [...'乾坤震巽坎离艮兑'];
const GODS = [...'风火雷电山泽水金木土'];
const SCROLLS = 'secret-book open-book scroll-unfurled spell-book scroll-quill black-book tied-scroll treasure-map';
const ARMOUR = 'warlord-helmet scale-mail metal-boot belt pearl-necklace globe-ring';
const CHARMS = [801, 802, 805, 828, 803, 804, 807, 851];
const SYMBOLS = [843, 831, 832, 844, 834, 845, 837, 838];
const STONES = 'ore minerals crystal-growth floating-crystal crystal-cluster gems';
const RUNES = 'rune-stone stone-tablet sun moon polar-star yin-yang sheikah-eye snowflake-2';
/** What the pieces of a series look like, one after the other. */
const inTurn = (icons: string, at: number): string | undefined => icons.split(' ')[at] || undefined;

/** Series of worn pieces beside the main equipment: what they are called, their pictures, quality and slots. What its sign shows needs none. */
const SERIES: [name: string, icons: string, quality: number, signs: string[], slots: number[]][] = [
  ['六道轮盘', '', 4, [...'天人兽鬼狱修'], [606, 607, 608, 609, 614, 615]],
  ['阵眼石', 'rune-stone stone-tablet ore cut-diamond crystal-growth floating-crystal gems crystal-cluster', 3, COUNTED, from(159, 8)],
  ['灯影刻印', 'wax-seal sunrise moon polar-star snowflake-2 lotus-flower yin-yang', 4, COUNTED, from(471, 7)],
  ['护灵灯', 'lantern paper-lantern magic-lamp torch incense fluffy-flame burning-embers', 5, COUNTED, from(490, 7)],
  ['生肖玉', '', 4, BEASTS, from(3001, 12)],
  ['卦牌', '', 3, SIGNS, from(311, 6)],
  ['纹章', '', 5, ['光明', '虚空', '混沌', '秩序'], from(601, 4)],
  ['元素纹章', '', 4, [...'火地水风'], from(610, 4)],
  ['剑魂', 'spinning-sword broadsword rune-sword piercing-sword shining-sword', 5, COUNTED, from(3030, 5)],
  ['根器', 'plant-roots seedling bamboo mushroom ginkgo-leaf maple-leaf herbs-bundle', 3, COUNTED, from(591, 7)],
  ['归元残卷', SCROLLS, 4, COUNTED, from(2001, 8)],
  ['惊鸿残卷', SCROLLS, 5, COUNTED, from(2011, 5)],
  ['魂甲', 'broadsword chest-armor gem-necklace diamond-ring crested-helmet gauntlet bracers', 6, COUNTED, [91, 95, 98, 92, 94, 100, 93]],
  ['魂玉', 'gem-pendant emerald-necklace pearl-necklace feather-necklace prayer-beads', 5, COUNTED, [679, 678, 432, 433, 434]],
  ['战魂旗', 'flying-flag vertical-banner tattered-banner hunting-horn drum', 5, COUNTED, from(571, 5)],
  ['龙骨片', 'ribcage jawbone fangs mighty-horn bone horned-skull dragon-breath', 6, COUNTED, from(543, 7)],
  ['神铸', `shining-sword magic-shield ${ARMOUR}`, 6, COUNTED, [569, 570, 561, 562, 563, 564, 110]],
  ['法宝', '', 5, GODS, from(453, 5)],
  ['破魔符', 'tied-scroll sheikah-eye yin-yang flame-spin snowflake-2 thunder-struck wind-hole paper-crane', 4, COUNTED, CHARMS],
  ['镇魔钉', 'daemon-skull horned-skull ghost rock-golem soul spiked-dragon-head bat-wing', 4, COUNTED, from(441, 7)],
  ['弑神戒', 'ring fire-ring frozen-ring globe-ring big-diamond-ring', 6, COUNTED, from(408, 5)],
  ['黄道星符', '', 5, BEASTS, from(666, 8)],
  ['兽魂', '', 6, GODS, from(810, 9)],
  ['阵剑', 'sword-array sword-spin spinning-sword sword-slice blade-fall crossed-swords sword-clash', 5, COUNTED, from(820, 7)],
  ['专属珍玩', 'handheld-fan flute teapot coral comb butterfly amphora', 5, COUNTED, [5071, 3053, 3037, 3054, 3055, 3057, 3051]],
  ['热血战具', `fire-punch fire-ring gauntlet ${ARMOUR}`, 6, COUNTED, from(3311, 9)],
  ['天书残页', SCROLLS, 5, COUNTED, from(3301, 5)],
  ['藏宝', 'gems coins-pile crown pearl-necklace gold-nuggets open-treasure-chest shinto-shrine-mirror', 4, COUNTED, from(3351, 7)],
  ['魔魂珠', 'soul ghost daemon-skull sheikah-eye fluffy-flame wind-hole', 5, COUNTED, from(521, 6)],
  ['七龙珠', 'star-ball-1 star-ball-2 star-ball-3 star-ball-4 star-ball-5 star-ball-6', 6, COUNTED, from(5061, 6)],
  ['龙纹石', 'sea-dragon dragon-head double-dragon spiked-dragon-head dragon-breath dragon-orb', 5, COUNTED, from(301, 6)],
  ['四象灵珠', 'dragon-head sea-dragon tiger-head tiger eagle-head liberty-wing sea-turtle turtle', 5, COUNTED, SYMBOLS],
  ['神器', 'ancient-sword cauldron ringing-bell pagoda lyre magic-lamp shinto-shrine-mirror drum wizard-staff', 6, COUNTED, from(701, 9)],
  ['主宰战甲', '', 6, BEASTS, from(121, 12)],
];

/** The suits of the mind arts. */
const SUITS: Record<string, number> = { 归元残卷: 9001, 惊鸿残卷: 9002 };

function from(first: number, count: number): number[] {
  return Array.from({ length: count }, (_, i) => first + i);
}

export function write(c: Content): void {
  for (const [name, icons, quality, signs, slots] of SERIES)
    for (const [at, slot] of slots.entries())
      c.item({
        name: `${name}·${signs[at]}`,
        icon: inTurn(icons, at),
        slot,
        quality: quality - (at % 3 === 2 ? 1 : 0),
        level: 1,
        step: 1 + (at % 4),
        stack: 1,
        power: 400 + 60 * quality,
        attributes: `1#${80 * quality}|4#${2 * quality}|5#${4 * quality}|6#${quality}|7#${3 * quality}`,
        description: '戴在身上，便是一盏灯。',
        ...(SUITS[name] && { suits: SUITS[name] }),
      });
  // The set of the hot-blooded is shown on figures of its own.
  for (const [id, type, name, model] of [
    [110, 0, '热血战衣', 91418],
    [111, 0, '热血霓裳', 91419],
    [211, 1, '热血长锋', 91609],
  ] as const)
    c.row('title', id, { id, type, name, roles: 1, weapons: 1, model });
  writeSymbolSale(c);
  writeRunes(c);
  writeArrayEyes(c);
  writeAwakenings(c);
  writeDragonBones(c);
  writeMindArts(c);
  writeArtefacts(c);
  writeConstellations(c);
  writeRebirthSuits(c);
}

/** An effect of a skill, shown in front of the lamp. */
const GLOW = 334;

/** Who lacks a piece of the four symbols is led to where they are sold. */
const SALE = { group: 103, activity: 550_036, store: 8811, money: 6, price: 120 } as const;
function writeSymbolSale(c: Content): void {
  const { group, activity, store, money, price } = SALE;
  const time = { timeType: 1, startTime: 1, overTime: 365, showStartTime: 1, showOverTime: 365 };
  c.row('activitys', activity, { id: activity, group, name: '四象灵珠', showType: 88, param: `${store}#${money}`, ...time });
  for (const [at, sign] of COUNTED.slice(0, 8).entries()) {
    const itemId = `${c.id('item', `四象灵珠·${sign}`)}#1`;
    const id = store * 100 + at;
    c.row('store', id, { id, sellId: store, subtab: 1, subtabname: '灵珠', index: id, itemId, moneyType: money, price: price + 20 * at });
  }
}

/** Runes that are worn beside the main pieces. The three rows go together: titles, what opens them, and their slots. */
function writeRunes(c: Content): void {
  const slots = from(911, 8);
  for (const [i, slot] of slots.entries())
    c.item({
      name: `护身符文·${COUNTED[i]}`,
      icon: inTurn(RUNES, i),
      kind: 12,
      slot,
      quality: 4,
      level: 1,
      step: 1 + (i % 4),
      stack: 1,
      power: 640,
      attributes: `1#${240 + 20 * i}|6#${6 + i}|7#${9 + i}`,
      description: '贴身带着，灯灭时它还亮着。',
    });
  c.row('global', 135_631, { value: '1#护身符文' });
  c.row('global', 135_632, { value: `1#${openAt(1)}` });
  c.row('global', 135_633, { value: slots.join('#') });
}

/** Wings and emblems awaken in six groups, each with stones of its own. */
function writeAwakenings(c: Content): void {
  const names: [slot: number, name: string][] = [
    [404, '羽翼'],
    [601, '光明'],
    [602, '虚空'],
    [603, '混沌'],
    [604, '秩序'],
  ];
  for (const [index, [slot, name]] of names.entries()) {
    c.row('juexingSuit', slot, {
      subType: slot,
      index,
      name,
      desc: '六组全部觉醒后，攻击附带流火。',
      opencondition: openAt(1),
      effect: 27,
    });
    const stones = COUNTED.slice(0, 6).map((sign, at) =>
      c.item({
        name: `${name}觉醒石·${sign}`,
        icon: inTurn(STONES, at),
        quality: 5,
        stack: 99,
        useType: 280,
        useParam: `${slot}#${at + 1}`,
        description: '握在手里会发热的石头。',
      }),
    );
    const levels = (stone: number) =>
      Object.fromEntries(
        from(1, 5).map(level => [level, { itemid: `${stone}#1`, attribute: `1#${level * 200}|4#${level * 6}|5#${level * 10}` }]),
      );
    c.row('juexing', slot, Object.fromEntries(stones.map((stone, at) => [at + 1, levels(stone)])));
  }
}

/** The eyes of an array: a drop of spirit raises one, which changes how it looks. */
function writeArrayEyes(c: Content): void {
  const slots = from(159, 9);
  const looks = ['star-swirl', 'polar-star', 'sun'];
  for (const [i, slot] of slots.entries())
    c.item({
      name: `点睛露·${COUNTED[i]}`,
      icon: 'drop',
      quality: 5,
      stack: 99,
      useType: 412,
      useParam: String(slot),
      useMode: 1,
      description: '滴在阵眼石上，石中便睁开一只眼。',
    });
  const level = (i: number) => ({
    iconChange: looks[i],
    qualityChange: 23 + i,
    attribute: `1#${300 * (i + 1)}|4#${9 * (i + 1)}|5#${18 * (i + 1)}`,
  });
  for (const slot of slots) c.row('zhenyanup', slot, Object.fromEntries(looks.map((_, i) => [i + 1, level(i)])));
  for (const [i] of looks.entries())
    c.row('zhenyanupsuit', i + 1, { pos: slots.join('#'), attribute: `1#${2000 * (i + 1)}`, txt: '九眼齐开，夜行如昼' });
}

function writeDragonBones(c: Content): void {
  c.item({ id: 115, name: '龙骨丹', icon: 'ribcage', quality: 5, stack: 99, useType: 406, description: '在龙骨页服下，永久提升属性。' });
  c.row('itemdanyao', 115, { num: 15, attribute: '1#120|6#2|7#4' });
  c.row('global', 340002, { value: `1#2#${GLOW}&3#9#${GLOW}` });
}

function writeMindArts(c: Content): void {
  c.row('global', 370007, { value: '归元&&2001&2008&9001;惊鸿&&2011&2018&9002' });
  for (const [id, first, num, desc1, att] of [
    [9001, 2001, 8, ' 集齐八卷', '1#1200'],
    [9002, 2011, 5, ' 集齐五卷', '4#60|5#90'],
  ] as const) {
    const pieces = COUNTED.slice(0, num).map(sign => `残卷·${sign}`);
    const suit = { subType: from(first, num).join('#'), num, name: pieces.join('#'), desc1, att };
    c.row('equipsuit2', id, { id, ...suit, buffid: 512, effects: GLOW });
  }
}

function writeArtefacts(c: Content): void {
  const stone = c.id('item', '强化石');
  c.rows(
    'strengthenshenqi',
    Object.fromEntries(
      from(701, 21).flatMap((equipSlot, i) =>
        from(1, 10).map(level => [
          i * 10 + level,
          {
            equipSlot,
            level,
            cost: `${stone}#${level * 4}`,
            attribute: `1#${level * 90}|4#${level * 3}|5#${level * 6}|6#${level * 2}|7#${level * 5}`,
          },
        ]),
      ),
    ),
  );
}

/** Seven stars each, with five ranks. */
const CONSTELLATIONS: [type: number, title: string, stars: string[]][] = [
  [1, '青龙七宿', ['角宿', '亢宿', '氐宿', '房宿', '心宿', '尾宿', '箕宿']],
  [2, '白虎七宿', ['奎宿', '娄宿', '胃宿', '昴宿', '毕宿', '觜宿', '参宿']],
  [3, '朱雀七宿', ['井宿', '鬼宿', '柳宿', '星宿', '张宿', '翼宿', '轸宿']],
  [4, '玄武七宿', ['斗宿', '牛宿', '女宿', '虚宿', '危宿', '室宿', '壁宿']],
];

function writeConstellations(c: Content): void {
  const dust = c.item({ name: '星尘', icon: 'falling-star', quality: 4, stack: 999, useType: 269, description: '点亮星宿所需。' });
  c.row('global', 135613, { value: CONSTELLATIONS.map(([type, title]) => `${type}#${title}`).join('&') });
  for (const [type, , stars] of CONSTELLATIONS) {
    const ranks = (name: string, star: number) =>
      Object.fromEntries(
        from(1, 5).map(rank => [
          rank,
          {
            name: `${name}·${COUNTED[rank - 1]}`,
            cost: `${dust}#${rank * 2}`,
            attribute: `1#${rank * 100}|${star % 2 ? 4 : 6}#${rank * 4}|${star % 2 ? 5 : 7}#${rank * 8}`,
          },
        ]),
      );
    c.row('starupgrade', type, Object.fromEntries(stars.map((name, i) => [i + 1, ranks(name, i)])));
    c.row(
      'starsuit',
      type,
      Object.fromEntries(from(1, 5).map(rank => [rank, { attribute: `1#${rank * 600}`, percentage: `5#${rank * 50}` }])),
    );
  }
}

function writeRebirthSuits(c: Content): void {
  const subType = from(1, 10).join('#');
  let id = 1;
  for (const [group, name] of [...'初再三'].entries())
    for (const num of [3, 6, 10]) {
      const suit = { id, group: group + 1, subType, num, suit_name: `${name}世轮回`, type_name: `${name}世`, desc1: `[${num}件]` };
      const look = num === 10 && { model: '110#211' };
      c.row('mergesuit', id++, {
        ...suit,
        att: `1#${num * (group + 1) * 150}|4#${num * 5}|5#${num * 9}`,
        effects: `${GLOW}#${GLOW}`,
        ...look,
      });
    }
  // What makes a piece count: its star level.
  for (const starlv of [1, 2, 3]) c.row('star', 900 + starlv, { starlv });
}
