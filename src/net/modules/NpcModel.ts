import { defineModel } from '../defineModel';

/** What NPCs do when asked. The layout is ours. */
export const NpcModel = defineModel('NpcModel', 352, {
  in: {},
  out: {
    1: ['v'], // id of the action
  },
});
