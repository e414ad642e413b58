import { bless } from '../blessing';
import type { Content } from '../Content';
import { closedTabs, openAt } from '../steps';

interface Track {
  /** Levels of a stage. */
  stage: number;
  levels: number;
  attribute: string;
  /** The item that raises it. */
  item: string;
  /** What some levels grant: columns of their rows. */
  more?(level: number): object;
}

const SKILLS: Record<number, string> = { 5: 'sword-slice', 15: 'sword-spin', 25: 'blade-fall', 35: 'sword-array' };
const BUFF = 6621;

/** Growth tracks by their type, with what the first level adds. */
const TRACKS: Record<number, Track> = {
  2: { stage: 10, levels: 40, attribute: '1#90|4#2|5#3|6#3|7#6', item: '赤晶' },
  5: { stage: 5, levels: 30, attribute: '1#40|4#4|5#8|11#1', item: '灵羽' },
  6: { stage: 5, levels: 30, attribute: '1#70|4#2|5#4|36#20', item: '龙骨' },
  7: { stage: 10, levels: 40, attribute: '1#110|6#2|7#4|12#1', item: '灵羽' },
  8: { stage: 10, levels: 60, attribute: '1#60|4#2|5#3|6#2|7#4', item: '龙骨' },
  12: {
    stage: 10,
    levels: 40,
    attribute: '1#30|4#5|5#11|11#1',
    item: '赤晶',
    more: level => (SKILLS[level] ? { skillsepcial: `1#${6700 + level}`, skillicon: SKILLS[level] } : {}),
  },
  13: { stage: 10, levels: 40, attribute: '1#40|4#6|5#12|6#2|7#3', item: '龙骨', more: level => (level >= 10 ? { buff: BUFF } : {}) },
  14: { stage: 10, levels: 40, attribute: '1#50|4#7|5#14|6#2|7#4', item: '赤晶' },
  15: { stage: 10, levels: 40, attribute: '1#40|4#4|5#9|11#1', item: '灵羽', more: level => (level >= 8 ? { buff: BUFF } : {}) },
  20: { stage: 10, levels: 40, attribute: '1#80|4#3|5#6|6#2|7#4', item: '灵羽' },
};
/** Pages of the furnace and of the swords whose tracks are here. */
const RANKS = 13;

export function write(c: Content): void {
  bless(c, BUFF, '剑鸣', 'ancient-sword', { 攻击: 40 });
  for (const level of Object.keys(SKILLS))
    c.row('skillSpecial', 6700 + Number(level), { desc: `剑阵展开，斩出第${Math.ceil(Number(level) / 10)}重剑影。` });
  for (const [type, { stage, levels, attribute, item, more }] of Object.entries(TRACKS)) {
    const cost = c.id('item', item);
    for (let lv = 0; lv <= levels; lv++)
      c.row('fashenIds', Number(type) * 1000 + lv, {
        type: Number(type),
        lv,
        group: stage === 5 ? Math.floor(Math.max(0, lv - 1) / stage) : Math.ceil(lv / stage),
        attribute: lv ? attribute.replace(/#(\d+)/g, (_, value) => `#${Number(value) * lv}`) : '',
        ...(lv < levels && { cost: `${cost}#${1 + Math.floor(lv / 3)}` }),
        ...more?.(lv),
      });
  }
  const rank = (level: number) => ({
    buff: BUFF,
    condition: openAt(level * 12),
    syattribute: `4#${level * 30}|5#${level * 60}`,
    percentage: `5#${level * 100}`,
  });
  c.row('fashengm', RANKS, { 1: rank(1), 2: rank(2), 3: rank(3) });
  c.row('open_level', 3021, closedTabs([0]));
  writeSeal(c);
}

const SEAL_BUFF = 6640;
const SEALS = ['初印', '山印', '川印', '风印', '雷印', '日印', '月印', '星印'];
/** How items that give points for the seal are used, and what each gives. */
const SEAL_POINTS = { use: 328, each: 10 } as const;

/** The divine seal: a buff that grows level by level. */
function writeSeal(c: Content): void {
  const [bone, crystal, stone] = ['龙骨', '赤晶', '强化石'].map(name => c.id('item', name));
  const points = { useType: SEAL_POINTS.use, useParam: String(SEAL_POINTS.each) };
  c.item({ name: '印泥', icon: 'wax-seal', quality: 4, stack: 999, ...points, description: '使用后获得 10 点神印值。' });
  for (const [at, name] of SEALS.entries()) {
    const level = at + 1;
    const defence = level * 10;
    bless(c, SEAL_BUFF + at, name, 'polar-star', { 防御: defence });
    c.row('box', 7400 + at, { items: `${bone}-${level};${crystal}-${level * 5};${stone}-${level * 20}` });
    c.row('shenyin', level, {
      showcondition: openAt(at * 8),
      cost: `${crystal}#${level * 2}`,
      number: level * 20,
      buff: SEAL_BUFF + at,
      reward: 7400 + at,
      attribute: `4#${level * 40}|5#${level * 40}`,
      explain: `<font color="#FFF0C4">${name}</font><br>防御提高 <font color="#62E06A">${defence}</font><br>攻击提高 <font color="#62E06A">${level * 40}</font><br>印落之处，百邪不侵。`,
    });
  }
  c.refers('shenyin', 'cost', 'item', 'cost');
}
