import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Thunder-god equipment: parts, links and their levels. The requests are ours. */
export const LeishenequipModel = defineModel('LeishenequipModel', 93, {
  in: {
    93001: { group: 'v', leiShenInfoList: list({ leiShenIndexInfo: list({ index: 'v', level: 'v' }), fightPower: 'v' }) },
    93003: { index: 'v', group: 'v', level: 'v', fightPower: 'v' },
    93004: list({ lianLeiIndexInfo: list({ type: 'v', xType: 'v', level: 'v' }), fightPower: 'v' }),
    93006: { index: 'v', xType: 'v', level: 'v', fightPower: 'v' },
    93008: list({ group: 'v', level: 'v', fightPower: 'v' }),
    93010: { level: 'v', fightPower: 'v', group: 'v' },
    93011: { level: 'v', fightPower: 'v' },
    93013: { level: 'v', fightPower: 'v' },
  },
  out: {
    2: ['v', 'v', 'v', 'L'], // part, group, 1 to pay with an item or 2, its lid
    9: ['v'], // group
  },
});
