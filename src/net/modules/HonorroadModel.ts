import { defineModel } from '../defineModel';

/** The honour road. It shares its number with the goal VIP, and nothing in the game uses it. */
export const HonorroadModel = defineModel('HonorroadModel', 92, {
  in: {
    92001: { hasPassDuplicateId: 'v', lastRecoverCountTime: 'v', challengeValue: 'v' },
  },
  out: {},
});
