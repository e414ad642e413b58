import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

/** How far a slot is strengthened. */
const Strength = rec({ index: 'v', configId: 'v', blessingValue: 'v' });

/** Strengthening worn equipment, and its relatives. All messages of the zone and request 3 are ours. */
export const QianghuaModel = defineModel('QianghuaModel', 12, {
  in: {
    12002: { strengthenList: list(Strength), fightValue: 'v' },
    12004: { fightValue: 'v', strengthenBean: Strength, result: 'v', type: 'v', heroId: 'L' },
    12009: list({ index: 'v', level: 'v' }),
    12011: list({ index: 'v', level: 'v' }),
    12013: list({ index: 'v', level: 'v' }),
  },
  out: {
    3: ['v', 'v'], // slot, 1
    8: ['v'],
    10: ['v'],
    12: ['v'],
  },
});
