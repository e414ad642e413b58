import { bless } from '../blessing';
import type { Content } from '../Content';
import { reward } from '../goods';
import { levels, openAt } from '../steps';
import { Counted } from './activity';

/** Weapon souls with the number of their slots. */
const SOULS: [name: string, slots: number][] = [
  ['断水', 4],
  ['裂石', 6],
  ['燎原', 8],
  ['惊雷', 8],
];
const SLOT_ITEMS = ['赤晶', '灵羽', '龙骨', '强化石'];
const VESSELS = ['青龙魂器', '白虎魂器', '朱雀魂器'];
const PIECES = 6;
const SOUL_BUFF = 6631;
const AURAS = ['微光', '月华', '莲辉', '星环', '日冕'];
const AURA = 7020;
const TRIALS = 500_487;
const TRIAL_GOALS: [text: string, count: number, reward: string][] = [
  ['打倒妖物<font color="#62E06A">50</font>只', 50, '龙骨 2'],
  ['达到<font color="#62E06A">30</font>级', 30, '灵羽 20'],
  ['登录<font color="#62E06A">7</font>天', 7, '赤晶 20，龙骨 3'],
];
const GOAL_KINDS = [Counted.kills, Counted.level, Counted.logins];

/** Weapon souls, the sword soul, soul vessels, auras and the trials of the holy sword. */
export function write(c: Content): void {
  for (const table of ['binghun', 'shenbao', 'hunqi', 'huashen']) c.refers(table, 'cost', 'item', 'cost');
  const item = (name: string) => c.id('item', name);
  for (const [i, [name, count]] of SOULS.entries()) {
    const type = i + 1;
    const buff = SOUL_BUFF + i;
    bless(c, buff, `${name}之魂`, 'soul', { 攻击: type * 20 });
    c.row('binghunsuit', type, { name, buff });
    c.row(
      'binghun',
      type,
      levels(count, itemtype => ({
        type,
        itemtype,
        condition: openAt(i * 12),
        cost: `${item(SLOT_ITEMS[itemtype % SLOT_ITEMS.length]!)}#${type * 2}`,
        attribute: `4#${type * 4 + itemtype}|5#${type * 8 + itemtype}`,
      })),
    );
  }
  for (let level = 1; level <= 30; level++)
    c.row('shenbao', level, {
      condition: openAt(level * 2),
      cost: `${item('赤晶')}#${level}`,
      txt1: '如何开启下一阶？',
      attribute: `1#${level * 80}|4#${level * 4}|5#${level * 7}`,
      attributeAdd: level > 9 ? '5#100' : '',
    });
  for (const [i, name] of VESSELS.entries()) {
    const type = i + 1;
    c.row(
      'hunqi',
      type,
      levels(PIECES, piece => ({
        id: type * 100 + piece,
        type,
        name,
        sort: type,
        cost: `${item(SLOT_ITEMS[piece % SLOT_ITEMS.length]!)}#${type * 3}`,
        attribute: `1#${type * 60}|${type === 2 ? 4 : 6}#${type * 5 + piece}`,
      })),
    );
    const tier = (suitnum: number) => ({
      suitnum,
      attribute: `1#${suitnum * type * 100}`,
      txt: suitnum === 6 ? '受到致命一击时护住心脉。' : '',
    });
    c.row('hqsuits', type, { 1: tier(2), 2: tier(4), 3: tier(6) });
  }
  for (const [i, name] of AURAS.entries()) {
    const level = i + 1;
    const effect = AURA + i;
    const title = 750 + i;
    c.row('effect', effect, { name, model: 87_020 + i, action: 1, dir: 0, x: 0, y: 0 });
    c.row('title', title, { id: title, type: 17, name, model: effect, isShow: 0, roles: 1, weapons: 1 });
    c.row('huashen', level, {
      level,
      title,
      cost: `${item('灵羽')}#${level * 8}`,
      attribute: `1#${level * 400}|20#${level * 12}|21#${level * 24}`,
      percentage: level > 2 ? `5#${level * 50}` : '',
    });
  }
  c.row('lang', 6072, '完成试炼，圣剑便会回应。');
  c.rows('lang', { 2577: '换一条路走，已有的修为不会丢。', 2578: '转职之后，武器与技能会换成新职业的。' });
  c.row('activitys', TRIALS, { id: TRIALS, group: 487, index: 1, name: '圣剑试炼', showType: 0 });
  const rows = TRIAL_GOALS.map(([goalShow, count, prize], i) => {
    const goal = TRIALS * 10 + i;
    c.row('goals', goal, { count, type: GOAL_KINDS[i] });
    return { id: TRIALS, goal, type: 1, goalShow, showReward: reward(c, prize) };
  });
  c.row('activitygoals', TRIALS, rows);
}
