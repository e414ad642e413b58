import { defineModel } from '../defineModel';

/** The honour road. It shares its number with the goal VIP, and nothing in the game uses it. */
export const HonorroadModel = defineModel('HonorroadModel', 92, {
  in: {
    92001: { hasPassDuplicateId: 'v', lastRecoverCountTime: 'v', challengeValue: 'v' },
  },
  // Nobody sends these: on the wire the number belongs to the module of the goal levels.
  out: {
    2: ['v'],
    3: [],
  },
});
