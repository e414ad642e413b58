import type { Content } from '../Content';

/** Name of the level, the player's level that it needs, its reward, and a pack with its price. */
const LEVELS: [name: string, needs: number, reward: string, pack: string, price: number][] = [
  ['一星', 3, '金创药#20&强化石#5', '强化石#20', 60],
  ['二星', 6, '强化石#10&灵羽#3', '灵羽#10', 120],
  ['三星', 10, '强化石#20&经验丹#1', '经验丹#1', 150],
  ['四星', 15, '灵羽#10&赤晶#2', '赤晶#5', 300],
  ['五星', 20, '赤晶#5&回春丹#20', '赤晶#10', 500],
  ['六星', 30, '龙骨#1&经验丹#2', '龙骨#1', 900],
];

const showtxt = '试炼之路的尽头，<br>有龙骨铸成的兵刃<br>等着配得上它的人。';
/** Who waits at the end of each trial. */
const WAITING = ['断崖牛魔', '寒潭水蛟', '赤鬃山君'];
/** The trials that come after them: name, words, what leads there (what the zone counts, how much, words, way), reward, beasts. */
const TRIALS: [
  name: string,
  txt: string,
  goals: [type: number, count: number, words: string, link: string][],
  reward: string,
  beasts: string,
][] = [
  [
    '初入试炼',
    '山道尽头有一面石碑，刻着历代试炼者的名字。<br>先让自己配得上第一行。',
    [[1, 32, '角色达到32级', '2#1002']],
    '赤晶#5&灵羽#20&经验丹#2',
    '4011',
  ],
  [
    '寒潭听蛟',
    '寒潭底下的影子，比昨夜又大了一圈。',
    [
      [1, 36, '角色达到36级', '2#1002'],
      [3, 2, '累计登录天数', '1#536#8'],
      [7, 1, '购买任意礼包', '1#536#9'],
    ],
    '龙骨#1&赤晶#8',
    '4005#4007#4012#4011',
  ],
  ['赤鬃问路', '赤鬃山君只给不怕它的人让路。', [[1, 42, '角色达到42级', '2#1002']], '龙骨#2&山君宝箱#3', '4012'],
];
const INGOT = 20;
const PACKS = { store: 9576, first: 830 };
const FIRST_GOAL = 57_600;
const FIRST_TRIAL_GOAL = 577_700;

/** The levels that everybody reaches by playing. The goals of a level lead to the next one. */
export function write(c: Content): void {
  const numbered = (words: string) => words.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));
  const trialGoals = TRIALS.map(([, , goals], at) => goals.map((_, index) => FIRST_TRIAL_GOAL + 10 * at + index).join('#'));
  const goalTo = (at: number) => (LEVELS[at] ? String(FIRST_GOAL + at) : (trialGoals[at - LEVELS.length] ?? ''));
  c.row('global', 135620, { value: '1#初试山门|2#山君之约' });
  c.row('global', 20_001, { value: '20' }); // up to this level players are new
  c.row('killSB', 0, { level: 0, type: 1, name: '', goal: goalTo(0) });
  for (const [at, [name, needs, reward, pack, price]] of LEVELS.entries()) {
    const level = at + 1;
    const store = PACKS.first + level;
    c.row('goals', FIRST_GOAL + at, { id: FIRST_GOAL + at, count: needs, type: 1, goInfo: `角色达到${needs}级` });
    const offer = { itemId: numbered(pack), price, moneyType: INGOT, singleLimit: '2#1', announces: 5 };
    c.row('store', store, { id: store, index: store, sellId: PACKS.store, ...offer });
    // The first trial shows the last of them, too.
    const txt = `达到${needs}级即可晋升${name}，${LEVELS[level] ? '无需充值' : '之后便是试炼之路'}。`;
    c.row('killSB', level, { level, type: 1, name, txt, goal: goalTo(level), showReward: numbered(reward), store });
  }
  for (const [at, [name, txt, goals, reward, beasts]] of TRIALS.entries()) {
    const level = LEVELS.length + at + 1;
    for (const [index, [type, count, goInfo, link]] of goals.entries()) {
      const id = FIRST_TRIAL_GOAL + 10 * at + index;
      c.row('goals', id, { id, type, count, goInfo, link });
    }
    Object.assign(c.tables.killSB![level - 1] as object, { effect: beasts }); // shown with what leads to the trial
    c.row('killSB', level, {
      level,
      type: 2,
      name,
      txt,
      goal: goalTo(level),
      showReward: numbered(reward),
      showGoods: numbered('龙骨#1'),
      showtxt,
      monsters: c.id('monster', WAITING[at]!),
      group: at < 2 ? 1 : 2,
    });
  }
}
