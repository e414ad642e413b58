import { defineModel, open } from '../defineModel';

export const SoulPetModel = defineModel('SoulPetModel', 46, {
  in: {
    46003: open(),
  },
  out: {},
});
