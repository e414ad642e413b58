/*
 * Writes the ranger, four war pets and four forms, with the items that unlock or raise them.
 * Materials are looked up first, since the level tables quote their ids in costs. Each pet's
 * position ties its group, buff, contract and choice buff together. The form cards are made before
 * the titles, which need their item ids.
 */
import { bless } from '../blessing';
import type { Content, MonsterFacts } from '../Content';
import { levels, openAt } from '../steps';

/**
 * Shared by the ranger and the pets: a monster record must carry facts, while what they give by
 * level stands in the tables reinxianling and zhanchong.
 */
const BESTS: MonsterFacts = { level: 1, hp: 1, attack: [0, 0], defence: 0, exp: 0 };
/** War pets: name, model, head, the skill with its picture and what it gives its master, and what the pet gives at its first level. */
const PETS = [
  [
    '青狐',
    4311,
    'fox-head',
    '狐影',
    'wind-slap',
    { 生命: 240 },
    [
      [6, 12],
      [7, 30],
    ],
  ],
  ['白鹤', 4312, 'fluffy-wing', '鹤唳', 'feathered-wing', { 防御: 24 }, [[1, 420]]],
  [
    '赤虎',
    4313,
    'tiger-head',
    '虎啸',
    'flaming-claw',
    { 攻击: 30 },
    [
      [4, 18],
      [5, 36],
    ],
  ],
  [
    '玄龟',
    4314,
    'turtle',
    '龟息',
    'healing',
    { 生命: 120, 防御: 18 },
    [
      [6, 20],
      [7, 44],
    ],
  ],
] as const;
/** The same skills, as the choice between the pets tells of them. */
const CHOICE_BUFFS = [6010001, 6009001, 6012001, 6011001];
/** Forms of the ranger and of the war pets. */
const FORMS = [
  [11001, 11, '月下白狐', 4321],
  [11002, 11, '碧羽青鸾', 4322],
  [23001, 23, '霜牙雪狼', 4323],
  [23002, 23, '金睛石虎', 4324],
] as const;
const RANGER = 4001;
const SKILLS: readonly (readonly [icon: string, level: number, words: string])[] = [
  ['arrow-flights', 1, '连珠箭：射出三支羽箭，每支造成七成伤害。'],
  ['wind-hole', 5, '踏风：紧跟主人，不会落在身后。'],
  ['healing', 10, '采药：主人生命低于一半时为其疗伤。'],
  ['crossed-swords', 20, '协战：与主人攻击同一目标时，双方伤害提升。'],
  ['sun', 30, '破晓：每三十息引动一次天光，波及周围敌人。'],
];
const PIECES = Object.entries({
  斗笠: 'hood',
  羽饰: 'feather-necklace',
  斗篷: 'cloak',
  腰刀: 'broadsword',
  皮甲: 'chest-armor',
  护臂: 'bracers',
  腰带: 'belt',
  长靴: 'leather-boot',
  玉佩: 'gem-pendant',
  信物: 'wax-seal',
  战旗: 'flying-flag',
});
/** Two pages of eleven slots. */
const SLOTS = [1301, 1321];

/** Cards with the forms on them that can be drawn, by the day on which they come, and the pages of their book. */
function writeCards(c: Content): Map<number, number> {
  // Maps a form's id to the id of its card item, for the title rows written at the end.
  const cards = new Map<number, number>();
  for (const [at, [id, , name]] of FORMS.entries()) {
    const look = { quality: 3 + (at % 3), step: 2 + at, stack: 99 };
    c.item({ name: `${name}卡`, ...look, useType: 4, useParam: String(id), description: '仙灵的一面，收入图鉴便可化形。' });
    cards.set(id, c.id('item', `${name}卡`));
  }
  // The split relies on FORMS listing both forms of type 11 before those of type 23, giving
  // 11001#11002|23001#23002.
  const [first, second] = [FORMS.slice(0, 2), FORMS.slice(2)];
  c.row('global', 135_326, { value: [first, second].map(forms => forms.map(([id]) => id).join('#')).join('|') });
  c.row('global', 135_327, { value: '1|2' });
  const all = [...cards.values()];
  // Each row offers two neighbouring cards, wrapping round after the fourth: row 135332 gets cards
  // 1 and 2, 135329 gets 4 and 1, and 135328 gets 1 and 2 again. The 4 in the remainder is the
  // length of FORMS and must follow it.
  for (const [at, row] of [135_332, 135_331, 135_330, 135_329, 135_328].entries())
    c.row('global', row, { value: `${all[at % 4]}|${all[(at + 1) % 4]}` });
  return cards;
}

/** The companions: the ranger's levels, rebirths and pieces, and the war pets. */
export function write(c: Content): void {
  const [bone, crystal, feather] = ['龙骨', '赤晶', '灵羽'].map(name => c.id('item', name));
  for (const table of ['reinxianling', 'zhanchong']) c.refers(table, 'cost', 'item', 'cost');
  c.refers('reinxianling', 'condition', 'conditions', 'ids');
  c.refers('zhanchong', 'monsters', 'monster', 'id');

  c.monster({ id: RANGER, name: '游侠', model: 4301, head: 4301, type: 10 }, BESTS);
  // The same attributes have names of their own when they are the ranger's.
  for (const [id, name] of Object.entries({ 1: '游侠生命', 4: '游侠攻击', 5: '游侠攻击' }))
    Object.assign(c.tables.attribute_score![id] as object, { xldescription: name });
  // Both ranger tables use this one formula, so their strengths stay in proportion. A step of the
  // first table counts as three levels of the second: its step 4 gives ranger(12), which is
  // 4#72|5#120|1#1080.
  const ranger = (level: number) => `4#${level * 6}|5#${level * 10}|1#${level * 90}`;
  c.row(
    'reinxianling',
    1,
    levels(12, level => ({ condition: openAt(level * 4), cost: `${bone}#${level}`, youxiaatt: ranger(level * 3) })),
  );
  // Every fifth level asks for crystals on top of the feathers. Level 5 costs 3 feathers and 5
  // crystals; level 6 costs 4 feathers alone. The guide mark is set on level 1 only.
  c.row(
    'reinxianling',
    2,
    levels(40, level => ({
      condition: openAt(level),
      cost: `${feather}#${1 + Math.floor(level / 2)}`,
      youxiaatt: ranger(level),
      ...(level % 5 === 0 && { cost1: `${crystal}#${level}` }),
      ...(level === 1 && { guide: 1 }),
      att: `1#${level * 60}|6#${level * 2}|7#${level * 4}`,
    })),
  );
  for (const [i, [icon, reinLevel, desc]] of SKILLS.entries()) c.row('xlskills', i + 1, { icon, reinLevel, desc });
  c.rows('global', {
    135622: { value: '行装#宝装' },
    135623: { value: `${openAt(1)}#${openAt(30)}` },
    135624: { value: '3000#3500#4000' },
    135625: { value: '2000#2500#3000' },
    135636: { value: SLOTS.map(first => `${first}#${first + PIECES.length - 1}`).join('|') },
  });
  // Pieces take consecutive slots from 1301 in the order of PIECES, ending at 1311. The global row
  // 135636 derives its ranges from the same length, so a new piece widens them too, and beyond
  // twenty pieces the two pages would overlap.
  for (const [i, [name, icon]] of PIECES.entries())
    c.item({
      name: `游侠${name}`,
      icon,
      slot: SLOTS[0]! + i,
      quality: 3,
      step: 1,
      stack: 1,
      power: 300,
      attributes: `1#${120 + i * 20}|7#${4 + i}`,
      description: '游侠随身之物，缝线细密。',
    });

  for (const [i, [name, model, head, skill, icon, blessing, gains]] of PETS.entries()) {
    const group = i + 1;
    const monsters = c.monster({ name, model, head, type: 10, scale: 100 }, BESTS);
    // Buffs 6001 to 6004 are the ones named in the pet's level rows; the choice buffs below repeat
    // the same blessings under other ids.
    const buff = 6000 + group;
    bless(c, buff, skill, icon, blessing);
    // Crystals and the percentage join from level 3. 青狐 there costs 12 feathers and 15 crystals,
    // gives 6#36|7#90 from its own gains plus the common 1#300, and has a percentage of 1#300.
    c.row(
      'zhanchong',
      group,
      levels(5, level => ({
        group,
        level,
        monsters,
        buff,
        cost: `${feather}#${level * 4}${level > 2 ? `&${crystal}#${level * 5}` : ''}`,
        attribute: [...gains, [1, 100]].map(([id, value]) => `${id}#${value! * level}`).join('|'),
        ...(level > 2 && { percentage: `1#${level * 100}` }),
      })),
    );
  }
  // useParam is the pet's group in zhanchong, so contracts and groups must both count from 1 in
  // the order of PETS.
  const contracts = PETS.map(([name], i) =>
    c.item({
      name: `${name}契`,
      quality: 4,
      stack: 99,
      useType: 409,
      useParam: i + 1,
      description: `与${name}结缘。`,
    }),
  );
  const choice = contracts.map(id => `${id}#1`).join(';');
  const box = { icon: 'big-egg', quality: 5, stack: 99, useType: 222, useParam: choice, description: '从四只战宠里选一只。' };
  c.item({ id: 58808, name: '灵宠之卵', ...box });
  // One condition for each pet follows the egg's id, so the value grows along with PETS.
  c.row('global', 50806, { value: `58808#${PETS.map(() => openAt(1)).join('#')}` });
  // CHOICE_BUFFS is matched to PETS by index, not by number: 6010001 belongs to 青狐, 6009001 to 白鹤.
  // An entry without a pet would stop the run when it is unpacked.
  for (const [i, buff] of CHOICE_BUFFS.entries()) {
    const [, , , skill, icon, blessing] = PETS[i]!;
    bless(c, buff, skill, icon, blessing);
  }

  const cards = writeCards(c);
  // The last digit of the id sets the strength: 11001 and 23001 give 1#500, 11002 and 23002 give
  // 1#700.
  for (const [id, type, name, model] of FORMS)
    c.row('title', id, {
      id,
      type,
      name,
      model,
      item: cards.get(id),
      isShow: 1,
      attribute: `1#${300 + (id % 10) * 200}`,
      tips: '换一身模样，本领不变。',
    });
}
