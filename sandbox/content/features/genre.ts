import { type Blessing, bless, times } from '../blessing';
import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';

const HIGHEST = 12;
type Skill = [name: string, icon: string];
interface Genre {
  career: number;
  name: string;
  /** The appearance on its card. */
  look: number;
  skills: Skill[];
}
const GENRES: readonly Genre[] = [
  {
    career: 1,
    name: '破军',
    look: 104,
    skills: [
      ['裂甲', 'broadsword'],
      ['连斩', 'crossed-swords'],
      ['不退', 'shield'],
      ['万军', 'sword-array'],
    ],
  },
  {
    career: 1,
    name: '守岳',
    look: 103,
    skills: [
      ['山势', 'mountains'],
      ['回震', 'anvil-impact'],
      ['铁衣', 'scale-mail'],
      ['镇岳', 'stone-tablet'],
    ],
  },
  {
    career: 1,
    name: '惊雷',
    look: 102,
    skills: [
      ['疾电', 'heavy-lightning'],
      ['雷引', 'lightning-storm'],
      ['掣影', 'run'],
      ['天罚', 'thunder-struck'],
    ],
  },
  {
    career: 2,
    name: '焚天',
    look: 102,
    skills: [
      ['余烬', 'burning-embers'],
      ['炽心', 'fluffy-flame'],
      ['烈环', 'flame-spin'],
      ['焚天', 'fire-gem'],
    ],
  },
  {
    career: 2,
    name: '凝霜',
    look: 101,
    skills: [
      ['寒锋', 'ice-spear'],
      ['冰心', 'snowflake-2'],
      ['霜甲', 'frozen-ring'],
      ['千里雪', 'crystal-growth'],
    ],
  },
  {
    career: 2,
    name: '引星',
    look: 104,
    skills: [
      ['星芒', 'polar-star'],
      ['流光', 'falling-star'],
      ['星轨', 'star-swirl'],
      ['坠星', 'round-star'],
    ],
  },
  {
    career: 3,
    name: '青莲',
    look: 103,
    skills: [
      ['清心', 'lotus'],
      ['莲华', 'lotus-flower'],
      ['护莲', 'healing-shield'],
      ['步生莲', 'twirly-flower'],
    ],
  },
  {
    career: 3,
    name: '玄阴',
    look: 104,
    skills: [
      ['蚀骨', 'snake'],
      ['噬魂', 'ghost'],
      ['借影', 'soul'],
      ['玄阴', 'moon'],
    ],
  },
  {
    career: 3,
    name: '御风',
    look: 101,
    skills: [
      ['乘风', 'wind-hole'],
      ['回旋', 'spinning-sword'],
      ['无痕', 'feather'],
      ['长空', 'wind-slap'],
    ],
  },
];
/** The level of the sword that unlocks each skill, and how many levels later it grows. */
const UNLOCKS = [1, 3, 6, 10];
const GROWS = 3;
/** What each of them gives, and once more with each step of its growth. */
const GIFTS: readonly Blessing[] = [{ 生命: 400 }, { 攻击: 30 }, { 防御: 25 }, { 生命: 600, 攻击: 40 }];
const BUFF = 339_000;
const STEP = 100;

const CHANGE = 500_301;
const FIRST_GOAL = 339_000;
const KILL = 1;
const TASKS: [monster: string, count: number, goods: string][] = [
  ['草丛灰兔', 10, '强化石 10'],
  ['荒野灰狼', 30, '灵羽 5，强化石 20'],
  ['竹林青蛇', 30, '灵羽 5，金创药 20'],
  ['九尾雪狐', 20, '赤晶 5，灵羽 10'],
  ['断崖牛魔', 3, '龙骨 2，赤晶 10'],
  ['离火朱雀', 5, '龙骨 5，赤晶 20，灵羽 30'],
];

/** When the skill grows next at a level of the sword. */
const nextStep = (unlock: number, level: number): number =>
  level < unlock ? unlock : Math.min(HIGHEST, unlock + GROWS * (Math.floor((level - unlock) / GROWS) + 1));

/** The flying sword, the genres that it unlocks the skills of, and their tasks. */
export function write(c: Content): void {
  const [crystal, feather] = ['赤晶', '灵羽'].map(name => c.id('item', name));
  for (let level = 0; level <= HIGHEST; level++)
    c.row('feijian', level, {
      level,
      ...(level > 0 && { attribute: `1#${level * 320}|4#${level * 12}|5#${level * 26}` }),
      ...(level > 3 && { percentage: `5#${level * 50}` }),
      ...(level < HIGHEST && { cost: `${crystal}#${1 + level}&${feather}#${2 + level * 3}` }),
    });
  c.refers('feijian', 'cost', 'item', 'cost');
  for (const [at, genre] of GENRES.entries()) writeGenre(c, at + 1, genre);
  c.row('global', CHANGE, { value: `${crystal}#20` });
  writeTasks(c);
  homeButton(c, { id: 3079, name: '剑派', icon: 'sword-array', data: '3079', from: 12, move2: 1 });
}

/** How often a skill has grown at a level of the sword. */
const stepsOf = (unlock: number, level: number): number => Math.max(0, Math.floor((level - unlock) / GROWS));

function writeGenre(c: Content, id: number, { career, name, look, skills }: Genre): void {
  const buffOf = (at: number, steps: number): number => BUFF + id * 100 + at * 10 + steps;
  for (const [at, [skill, icon]] of skills.entries())
    for (let steps = 0; steps <= stepsOf(UNLOCKS[at]!, HIGHEST); steps++)
      bless(c, buffOf(at, steps), skill, icon, times(GIFTS[at]!, 1 + steps));
  const row = (level: number, showLock: readonly number[]) => ({
    genreId: id,
    level,
    buffs: UNLOCKS.map((unlock, at) => buffOf(at, stepsOf(unlock, level))).join('#'),
    showLock: showLock.join('#'),
    attribute: `4#${level * 8}|5#${level * 18}`,
    ...(level > 5 && { percentage: `5#${level * 20}` }),
  });
  // The row of the highest level is what the genre itself refers to.
  c.row('feijian_skill', id * STEP, row(HIGHEST, UNLOCKS));
  for (let level = 0; level < HIGHEST; level++) {
    const steps = UNLOCKS.map(unlock => nextStep(unlock, level));
    c.row('feijian_skill', id * STEP + level + 1, row(level, steps));
  }
  c.row('feijian_genre', id, { id, name, profession: career, artName: `liupai_${id}`, model: look, buffs: id * STEP });
}

function writeTasks(c: Content): void {
  for (const [at, [monster, count, goods]] of TASKS.entries()) {
    const goal = FIRST_GOAL + at;
    c.row('goals', goal, { id: goal, type: KILL, count, param: c.id('monster', monster), goInfo: `击败 ${monster}` });
    c.row('feijian_task', at + 1, { id: at + 1, goals: goal, reward: reward(c, goods) });
  }
}
