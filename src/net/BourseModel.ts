import { defineModel, open } from './defineModel';

export const BourseModel = defineModel('BourseModel', 131, {
  in: {
    131002: open(),
    131003: open(),
    131008: open(),
    131015: open(),
    131019: open(),
    131020: 'v', // ours
    131023: open(),
    131025: open(),
  },
  out: {
    1: open(),
    12: ['b', 'L', 'v'], // -, product id, price
    13: open(),
    21: open(),
    22: open(),
  },
});
