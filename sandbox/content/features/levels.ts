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
const INGOT = 20;
const PACKS = { store: 9576, first: 830 };
const FIRST_GOAL = 57_600;

/** The levels that everybody reaches by playing. The goals of a level lead to the next one. */
export function write(c: Content): void {
  const numbered = (words: string) => words.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));
  const goalTo = (at: number) => (LEVELS[at] ? String(FIRST_GOAL + at) : '');
  c.row('killSB', 0, { level: 0, type: 1, name: '', goal: goalTo(0) });
  for (const [at, [name, needs, reward, pack, price]] of LEVELS.entries()) {
    const level = at + 1;
    const store = PACKS.first + level;
    c.row('goals', FIRST_GOAL + at, { id: FIRST_GOAL + at, count: needs, type: 1, goInfo: `角色达到${needs}级` });
    const offer = { itemId: numbered(pack), price, moneyType: INGOT, singleLimit: '2#1', announces: 5 };
    c.row('store', store, { id: store, index: store, sellId: PACKS.store, ...offer });
    const txt = `达到${needs}级即可晋升${name}，无需充值。`;
    c.row('killSB', level, { level, type: 1, name, txt, goal: goalTo(level), showReward: numbered(reward), store });
  }
}
