import { defineModel } from '../defineModel';

/** Awakening of worn equipment. All layouts are ours. */
export const AwakeModel = defineModel('AwakeModel', 341, {
  in: {},
  out: {
    4: ['v'], // slot
  },
});
