import { defineModel, open } from '../defineModel';
import { list } from '../schema';

/** Privilege cards and the VIP level. All layouts are ours. */
export const VipModel = defineModel('VipModel', 28, {
  in: {
    28001: list({ cardId: 'v', expiredTime: 'v' }),
    28003: { cardId: 'v', expiredTime: 'v' },
    28005: { curLevel: 'v' },
    28006: { level: 'v' },
    28007: open(),
    28008: open(),
    28010: open(),
    28011: null,
    28071: 'v', // when the red name was cleaned last, in seconds
  },
  out: {
    2: ['v'], // card id
    70: [],
    72: [], // cleans the red name
  },
});
