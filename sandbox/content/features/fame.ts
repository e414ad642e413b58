import type { Content } from '../Content';
import { closedTabs } from '../steps';

const LEVELS = 12;
const RANKS = ['兵卒', '伍长', '什长', '百夫长', '校尉'];
const FAME = 19;
const COURT = 557;
/** Reputation that a row without a price asks for. */
const REPUTATION = 408;

/** Fame and the military ladder. */
export function write(c: Content): void {
  c.refers('jx_rank', 'cost', 'item', 'cost');
  c.refers('jx_rank', 'condition', 'conditions', 'id');
  for (const box of ['dailyReward', 'weekReward']) c.refers('jx_rank', box, 'item', 'cost');
  const [feather, bone] = ['灵羽', '龙骨'].map(name => c.id('item', name));
  c.item({ id: FAME, name: '威望', icon: 'trophy', bigType: 1, quality: 4, wayGeter: 19, description: '被人记住的证明。' });
  c.row('wayGeter', 19, { name: '威望', iconLink: '1&19&20', bset: 1 });
  c.row('iconLinker', 19, { id: 19, icon: 'crossed-swords', link: '1#547', txt: '野外历练' });
  c.row('iconLinker', 20, { id: 20, icon: 'pagoda', link: '1#524', txt: '行会相助' });
  c.row('lang', 113, '攻击威望低于自己的人时，伤害提高{0}%。');
  c.row('lang', 58, '威望越高，越多人听过你的名字。<br>威望达到下一级所需，便会升级。');
  for (let level = 0; level <= LEVELS; level++)
    c.row('fame', level, {
      level,
      needExp: level * level * 500,
      value: level * 860,
      skillParam: level * 100,
      attribute: level ? `1#${level * 240}|4#${level * 6}|5#${level * 12}|6#${level * 4}|7#${level * 8}` : '',
    });
  c.row('open_level', COURT, closedTabs([0, 5]));

  let id = 0;
  for (const [at, title] of RANKS.entries())
    for (let level = 0; level < 10; level++) {
      id++;
      const swValue = at * 2000;
      if (level === 0 && at > 0) c.row('conditions', 9600 + at, { conditionType: REPUTATION, conditionParam: swValue });
      c.row('jx_rank', id, {
        id,
        rank: at + 1,
        level,
        title,
        picture: `dan_${at + 1}`,
        dailyLimit: 200 + at * 100,
        weekLimit: 1200 + at * 600,
        dailyReward: `${feather}#${5 + at * 5}`,
        weekReward: `${bone}#${1 + at}`,
        attribute: id > 1 ? `1#${(id - 1) * 90}|4#${(id - 1) * 3}|5#${(id - 1) * 6}` : '',
        ...(level === 0 ? at > 0 && { condition: 9600 + at, swValue } : { cost: `${feather}#${id}&${bone}#${1 + at}` }),
      });
    }
}
