import { defineModel, open } from '../defineModel';
import { list } from '../schema';

/** Privilege cards and the VIP level. All layouts are ours. */
export const VipModel = defineModel('VipModel', 28, {
  in: {
    28001: list({ cardId: 'v', expiredTime: 'v' }), // ours
    28003: { cardId: 'v', expiredTime: 'v' }, // ours
    28005: { curLevel: 'v' }, // ours
    28006: { level: 'v' }, // ours
    28007: open(),
    28008: open(),
    28010: open(),
    28011: null,
    28071: 'v', // ours
  },
  out: {
    2: ['v'], // card id
    70: [],
  },
});
