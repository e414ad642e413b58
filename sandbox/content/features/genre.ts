import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';

const HIGHEST = 12;
type Skill = [name: string, icon: string, words: string];
interface Genre {
  career: number;
  name: string;
  /** The appearance on its card. */
  look: number;
  skills: Skill[];
}
const GENRES: readonly Genre[] = [
  {
    ...{ career: 1, name: '破军', look: 104 },
    skills: [
      ['裂甲', 'broadsword', '普通攻击无视目标一成防御'],
      ['连斩', 'crossed-swords', '连续命中三次后追加一剑'],
      ['不退', 'shield', '生命低于三成时受到的伤害减半'],
      ['万军', 'sword-array', '周围每多一名敌人，攻击提高百分之二'],
    ],
  },
  {
    ...{ career: 1, name: '守岳', look: 103 },
    skills: [
      ['山势', 'mountains', '站立不动时防御提高两成'],
      ['回震', 'anvil-impact', '受到暴击时反弹三成伤害'],
      ['铁衣', 'scale-mail', '每五秒获得一层护盾'],
      ['镇岳', 'stone-tablet', '护盾破裂时定住周围的敌人'],
    ],
  },
  {
    ...{ career: 1, name: '惊雷', look: 102 },
    skills: [
      ['疾电', 'heavy-lightning', '移动速度提高一成'],
      ['雷引', 'lightning-storm', '暴击后下一剑必定暴击'],
      ['掣影', 'run', '击败敌人后两秒内不受减速'],
      ['天罚', 'thunder-struck', '每十秒落下一道剑雷'],
    ],
  },
  {
    ...{ career: 2, name: '焚天', look: 102 },
    skills: [
      ['余烬', 'burning-embers', '火系技能使目标持续燃烧三秒'],
      ['炽心', 'fluffy-flame', '燃烧的目标受到的伤害提高一成'],
      ['烈环', 'flame-spin', '魔法盾破裂时灼烧周围的敌人'],
      ['焚天', 'fire-gem', '每十秒召出一柄火剑'],
    ],
  },
  {
    ...{ career: 2, name: '凝霜', look: 101 },
    skills: [
      ['寒锋', 'ice-spear', '技能使目标减速两秒'],
      ['冰心', 'snowflake-2', '魔法消耗减少两成'],
      ['霜甲', 'frozen-ring', '受到近身攻击时冻住对方'],
      ['千里雪', 'crystal-growth', '减速的目标更易受到暴击'],
    ],
  },
  {
    ...{ career: 2, name: '引星', look: 104 },
    skills: [
      ['星芒', 'polar-star', '技能距离提高一格'],
      ['流光', 'falling-star', '每第五次施法不消耗魔法'],
      ['星轨', 'star-swirl', '剑阵随身旋转，伤害近身的敌人'],
      ['坠星', 'round-star', '每十秒坠下一颗剑星'],
    ],
  },
  {
    ...{ career: 3, name: '青莲', look: 103 },
    skills: [
      ['清心', 'lotus', '每三秒恢复百分之一生命'],
      ['莲华', 'lotus-flower', '治疗效果提高两成'],
      ['护莲', 'healing-shield', '队友受到致命伤害时留下一点生命'],
      ['步生莲', 'twirly-flower', '移动时身后留下疗伤的剑莲'],
    ],
  },
  {
    ...{ career: 3, name: '玄阴', look: 104 },
    skills: [
      ['蚀骨', 'snake', '毒性持续时间延长两秒'],
      ['噬魂', 'ghost', '中毒的目标治疗效果减半'],
      ['借影', 'soul', '召唤兽继承两成攻击'],
      ['玄阴', 'moon', '中毒的目标倒下时毒向四周蔓延'],
    ],
  },
  {
    ...{ career: 3, name: '御风', look: 101 },
    skills: [
      ['乘风', 'wind-hole', '闪避提高百分之五'],
      ['回旋', 'spinning-sword', '飞剑回手时再伤敌人一次'],
      ['无痕', 'feather', '闪避后一秒内不可被选中'],
      ['长空', 'wind-slap', '飞剑的数量增加一柄'],
    ],
  },
];
/** The level of the sword that unlocks each skill, and how many levels later it grows. */
const UNLOCKS = [1, 3, 6, 10];
const GROWS = 3;
const BUFF = 33_900;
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

function writeGenre(c: Content, id: number, { career, name, look, skills }: Genre): void {
  const buffs = skills.map(([skill, icon, tipstxt], at) => {
    const buff = BUFF + id * 10 + at;
    c.row('buff', buff, { id: buff, name: skill, icon, tipstxt: `<font color="#FFF0C4">${skill}</font>：${tipstxt}` });
    return buff;
  });
  const row = (level: number, showLock: readonly number[]) => ({
    ...{ genreId: id, level, buffs: buffs.join('#'), showLock: showLock.join('#') },
    ...{ attribute: `4#${level * 8}|5#${level * 18}`, ...(level > 5 && { percentage: `5#${level * 20}` }) },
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
