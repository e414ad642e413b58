import type { Content } from '../Content';
import { closedTabs, openAt } from '../steps';

const STAGES = 6;
const EACH = 5;
/** What a missing material costs those who have it bought by itself. */
export const MISSING = { itemId: 20, price: 20 } as const;
const LOOKS = { ring: 8001, zuji: 1 } as const;

/** The ring of light and the footprints: five levels a stage. */
export function write(c: Content): void {
  const [crystal, feather] = ['赤晶', '灵羽'].map(name => c.id('item', name));
  for (const [table, first] of Object.entries(LOOKS)) {
    const item = table === 'ring' ? crystal : feather;
    c.refers(table, 'cost', 'item', 'cost');
    for (let at = 0; at <= STAGES * EACH; at++)
      c.row(table, first + at, {
        id: first + at,
        group: Math.ceil(at / EACH),
        lv: at,
        totalLv: at,
        condition: openAt(1),
        ...(at < STAGES * EACH && { costValue: 60 + at * 20, cost: `${item}#1`, yxCost: `${item}#1` }),
        ...(at && { attribute: table === 'ring' ? `1#${at * 70}|7#${at * 3}|6#${at}` : `4#${at * 2}|5#${at * 4}` }),
      });
  }
  for (let level = 0; level <= 10; level++)
    c.row('ringzengfu', level, {
      condition: openAt(1),
      condition2: openAt(60),
      attribute: level ? `1#${level * 200}|5#${level * 8}` : '',
      ...(level && { cost: `${crystal}#${level * 2}`, cost2: `${crystal}#${level * 2}`, probability1: 10_000 - level * 600 }),
    });
  for (const table of ['hhzf', 'hhzj'])
    for (const row of [1, 2]) c.row(table, row, { cost: `${feather}#1`, attribute: '1#800|4#10|5#20&1#800|92#10|93#20&1#800|94#10|95#20' });
  for (let level = 1; level <= 4; level++)
    c.row('zujiSuit', level, {
      number: `${level}#${level}`,
      name: '踏光而行',
      level,
      attribute: `1#${level * 500}|7#${level * 10}|6#${level * 4}`,
    });
  c.row('lang', 1149, `自动升级缺材料时，每次花${MISSING.price}元宝补足`);
  c.row('open_level', 515, closedTabs([1]));
}
