import { defineModel } from '../defineModel';

/** War flags. */
export const ZhanqiModel = defineModel('ZhanqiModel', 315, {
  in: {
    315002: { rank: 'v', level: 'v' },
  },
  out: {
    1: [],
  },
});
