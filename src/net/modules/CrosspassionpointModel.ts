import { defineModel } from '../defineModel';

export const CrosspassionpointModel = defineModel('CrosspassionpointModel', 317, {
  in: {
    317001: { rate: 'v', summaryRewardCount: 'v', summaryScore: 'v', nextRewardTimes: 'L' },
    317002: 'v',
  },
  out: {},
});
