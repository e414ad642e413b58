import { defineModel } from '../defineModel';

/** Points gained by standing on the cross-server idle map. */
export const CrosspassionpointModel = defineModel('CrosspassionpointModel', 317, {
  in: {
    317001: { rate: 'v', summaryRewardCount: 'v', summaryScore: 'v', nextRewardTimes: 'L' },
    317002: 'v',
  },
  out: {},
});
