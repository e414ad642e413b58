import { defineModel } from '../defineModel';
import { arr } from '../schema';

/** What ties the game to the hosting platform: orders, shares, invitations and gifts. */
export const PlatformModel = defineModel('PlatformModel', 44, {
  in: {},
  out: {
    25: ['v', 's'], // goods id, JSON text
    27: ['s', 's', 's'],
    29: [],
    31: ['s'], // share key
    34: [],
    36: ['v', 'v'], // invitation index, invitation id
    38: ['v', 'L', 'v'], // invitation index, role id, 1
    39: ['v', 'L', arr('v'), 'v'],
    40: ['v', 'v', 's'], // type, state, template
    43: [],
    45: [],
    47: [],
    48: [],
    50: [],
    52: ['v'], // 1
    55: [],
    56: ['v'], // index
    58: [],
    59: ['v'], // index
  },
});
