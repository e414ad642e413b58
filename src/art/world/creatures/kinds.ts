import { spread } from '../parts';
import { crane, firebird } from './birds';
import { general, golem, ogre } from './brutes';
import { snake, spider, tortoise } from './crawlers';
import type { Creature, Skin } from './creature';
import { dragon } from './dragon';
import { beast, fox, rabbit, tiger } from './fourLegged';
import { lantern, treant } from './spirits';
import { chest, herb, ore, tablet } from './things';

const KINDS = {
  beast,
  tiger,
  fox,
  ogre,
  snake,
  lantern,
  crane,
  general,
  spider,
  tortoise,
  treant,
  firebird,
  golem,
  dragon,
  rabbit,
  herb,
  ore,
  chest,
  tablet,
} satisfies Record<string, Creature>;

export type CreatureKind = keyof typeof KINDS;
export const CREATURES: Readonly<Record<CreatureKind, Creature>> = KINDS;

/** Signs in a name that say what the creature is. The last one counts: a fire wolf is a wolf. */
export const SAYS: Readonly<Partial<Record<CreatureKind, string>>> = {
  beast: '狼豺犬狗猪熊鼠',
  tiger: '虎豹狮猫麟',
  fox: '狐',
  ogre: '牛鹿羊猿猴',
  snake: '蛇蛟蟒鳗',
  lantern: '灯魂幽灵鬼',
  crane: '鹤鸟鹰雁鸡蝠',
  general: '将帅兵尸骷骨卫士',
  spider: '蛛蝎虫蚣蜂蚁蛾',
  tortoise: '龟鳖',
  treant: '树藤',
  firebird: '凤雀凰鸾',
  golem: '石岩傀',
  dragon: '龙',
  rabbit: '兔',
  herb: '草花药莲参芝菇果',
  ore: '矿晶',
  chest: '箱匣棺',
  tablet: '碑',
};

/** Signs that many names carry; they count only when nothing better is there. */
const HINTS: Readonly<Partial<Record<CreatureKind, string>>> = {
  fox: '妖',
  ogre: '魔怪',
  treant: '木',
  firebird: '火',
};

/** Chosen by number where the name says nothing. Dragons are great bosses and rabbits pets: they are never met by chance. */
const ANY: readonly CreatureKind[] = [
  'beast',
  'ogre',
  'snake',
  'spider',
  'lantern',
  'golem',
  'tiger',
  'general',
  'treant',
  'tortoise',
  'crane',
  'fox',
  'firebird',
];

/** Words that mean another creature than their signs do. */
const PHRASES: readonly (readonly [string, CreatureKind])[] = [
  ['鬼王', 'ogre'],
  ['玄武', 'tortoise'],
  ['山君', 'tiger'],
];

/** What a creature of this name looks like; the model decides where the name says nothing. */
export function creatureKind(name: string, model: number): CreatureKind {
  const phrase = PHRASES.find(([words]) => name.includes(words));
  return phrase?.[1] ?? lastSaid(SAYS, name) ?? lastSaid(HINTS, name) ?? ANY[spread(model) % ANY.length]!;
}

function lastSaid(words: Readonly<Partial<Record<CreatureKind, string>>>, name: string): CreatureKind | undefined {
  for (const sign of [...name].reverse()) {
    for (const kind of Object.keys(words) as CreatureKind[]) if (words[kind]!.includes(sign)) return kind;
  }
  return undefined;
}

/** The colours of a creature, and the signs in a name that call for them. */
const SKINS: readonly { skin: Skin; signs: string }[] = [
  { skin: ['#6E7F92', '#C9D6DE', '#F3B24A'], signs: '寒冰霜雪水蓝灰' },
  { skin: ['#8C4A3C', '#E0A27A', '#FFE07A'], signs: '赤血红火炎烈' },
  { skin: ['#4F7A5A', '#BFD99A', '#F28A5A'], signs: '青碧绿毒林草' },
  { skin: ['#5A4A7E', '#BFA8E6', '#7FF0DA'], signs: '紫幽魔冥邪' },
  { skin: ['#B08A4A', '#F3E0A8', '#D3443A'], signs: '金黄沙土' },
  { skin: ['#454C5A', '#A3AFBC', '#FF7A5C'], signs: '黑玄墨暗铁' },
  { skin: ['#9FAAB0', '#F1F4F2', '#5FC8F0'], signs: '白银玉月' },
];

/** Which row of the skins a creature wears. */
export function skinNumber(name: string, model: number): number {
  const said = SKINS.findIndex(({ signs }) => [...signs].some(sign => name.includes(sign)));
  return said < 0 ? spread(model >> 2) % SKINS.length : said;
}

export const skinOf = (n: number): Skin => SKINS[n]!.skin;
