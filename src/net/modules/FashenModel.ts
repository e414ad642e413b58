import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Growth by type: dharma bodies, wings, meridians, weapon souls and their kin. */
export const FashenModel = defineModel('FashenModel', 207, {
  in: {
    207002: { type: 'v', rank: 'v', star: 'v', huanhuaId: 'v' }, // rank: the stage, which the page of the meridians (8) shows; star: the level
    207006: 'v',
    207007: list({ type: 'v', activeList: arr('v') }),
    207009: list({ type: 'v', lv: 'v' }),
    207012: list({ type: 'v', lv: 'v', group: 'v' }),
  },
  out: {
    1: ['v'], // type
    3: ['v'],
    4: ['v', 'v'], // type, model id
    5: [],
    8: ['v', 'v'], // group, type
    10: ['v'], // type
    11: ['v'], // type
  },
});
