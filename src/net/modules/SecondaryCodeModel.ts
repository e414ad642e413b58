import { defineModel } from '../defineModel';

/** The second password, which locks the bag. All layouts and the number are ours. */
export const SecondaryCodeModel = defineModel('SecondaryCodeModel', 359, {
  in: {
    359001: { isSet: 'v', state: 'v', isReset: 'v', resetTime: 'L' }, // the time is in ms
    359002: 'v', // 1 when a password was right
  },
  out: {
    3: ['s'], // sets it
    4: ['s', 's'], // changes it: the old one, the new one
    5: ['s', 'b'], // turns the lock on or off
    6: ['b'], // asks for a reset, or takes that back
    7: ['s'], // checks it
  },
});
