import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** How often bosses still drop something, and who was killed first. All layouts are ours. */
export const BossDropModel = defineModel('BossDropModel', 30, {
  in: {
    30003: list({ group: 'v', count: 'v' }),
    30004: { group: 'v', count: 'v' },
    30005: list({ group: 'v', count: 'v' }),
    30006: { group: 'v', count: 'v' },
    30016: arr('v'), // instance ids
  },
  out: {},
});
