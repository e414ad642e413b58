import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** How often the bosses of a group may still be fought. */
const Count = rec({ groupId: 'v', count: 'v', buyCount: 'v', isActive: 'v', add2Time: 'v', countLimit: 'v' });
const Boss = rec({ uniqueId: 'v', configId: 'v', bossReliveTime: 'L', x: 'v', y: 'v', portalX: 'v', portalY: 'v' });

/** Boss fields: counts, positions and revival. The layout of request 2 is ours. */
export const WorldGardenModel = defineModel('WorldGardenModel', 162, {
  in: {
    162001: list(Count),
    162003: list({ configId: 'v', reliveTime: 'L', hp: 'L', maxHp: 'L', mapId: 'v' }),
    162004: list(Boss),
    162005: opt(Boss),
    162006: list({ monsterCfgId: 'v', count: 'v', total: 'v', group: 'v' }),
    162009: opt(Count),
    162011: arr('v'),
  },
  out: {
    2: ['v'],
    7: ['v'], // boss group id
    8: ['v'], // boss group id
    10: ['v'], // boss family
    12: ['v'], // group id
    13: ['v'], // map id
    14: ['v', 'v'], // map id, what to sweep: 11 bosses, 12 poor veins, 13 rich ones
  },
});
