import { defineModel } from '../defineModel';

/** Friends. The layout is ours. */
export const FriendModel = defineModel('FriendModel', 349, {
  in: {},
  out: {
    2: ['v'], // kind of the list
  },
});
