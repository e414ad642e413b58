import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Soul pets: their levels and what they say. All layouts are ours. */
export const SoulPetModel = defineModel('SoulPetModel', 46, {
  in: {
    46001: list({ type: 'v', level: 'v' }),
    46002: { type: 'v', level: 'v' },
    46003: { lid: 'L', text: 's' },
  },
  out: {
    4: ['v'], // kind to activate or raise
    5: ['v'], // kind to turn into
  },
});
