import { defineModel } from '../defineModel';

/** What soul pets say. The layout is ours. */
export const SoulPetModel = defineModel('SoulPetModel', 46, {
  in: {
    46003: { lid: 'L', text: 's' },
  },
  out: {},
});
