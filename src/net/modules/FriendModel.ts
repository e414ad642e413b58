import { PlatformVipBean } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

/** `offline` is 0 for who is there, else the second at which it left. */
const Friend = rec({
  uid: 'L',
  name: 's',
  sex: 'v',
  career: 'v',
  level: 'v',
  unionName: 's',
  offline: 'v',
  bean: opt(PlatformVipBean),
  extraBean: opt(PlatformVipBean),
});

/** Friends and those who ask to be one. All layouts are ours. */
export const FriendModel = defineModel('FriendModel', 349, {
  in: {
    349003: { type: 'v', list: list(Friend) }, // the kind that was asked for: 1 friends, 5 who asks, 6 who was found
    349004: { type: 'v', uid: 'L' }, // somebody left a list
  },
  out: {
    2: ['v'], // kind of the list
    5: ['s'], // finds players by name
    6: ['L'], // asks to be friends
    7: ['L', 'b'], // answers
    8: ['L'], // ends a friendship
  },
});
