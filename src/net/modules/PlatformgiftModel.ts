import { PlatformVipBean } from '../beans';
import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

/** A gift: 0 not earned yet, 1 to be taken, 2 taken. */
const Gift = rec({ giftId: 'v', status: 'v' });

/** Gifts and memberships of the hosting platform. All layouts are ours. */
export const PlatformgiftModel = defineModel('PlatformgiftModel', 139, {
  in: {
    139001: list(Gift),
    139003: Gift,
    139004: PlatformVipBean,
    139006: list({ configId: 'v', getTime: 'L' }),
    139008: 'v', // buff id
    139009: { level: 'v', extra: 'v', normalLevel: 'v' },
    139010: list(Gift),
    139012: Gift,
    139014: 'v', // 1 while the gift can be taken
    139016: 'v',
  },
  out: {
    2: ['v'], // gift id
    5: [],
    7: ['v'], // level
    11: ['v'], // gift id
    13: [],
  },
});
