import { defineModel } from '../defineModel';

export const HonorroadModel = defineModel('HonorroadModel', 92, {
  in: {
    92001: { hasPassDuplicateId: 'v', lastRecoverCountTime: 'v', challengeValue: 'v' },
  },
  out: {
    2: ['v'],
    3: ['v'], // level
  },
});
