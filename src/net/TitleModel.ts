import { defineModel, open } from './defineModel';

export const TitleModel = defineModel('TitleModel', 33, {
  in: {
    33001: open(),
    33003: open(),
    33004: open(),
    33005: open(),
    33007: open(),
    33009: open(),
    33012: open(),
    33014: open(),
    33016: open(),
    33017: open(),
    33022: open(),
    33025: open(),
    33027: open(),
    33030: open(),
    33031: open(),
    33032: open(),
  },
  out: {
    2: [],
    6: open(),
    8: open(),
    15: open(),
    18: open(),
    20: open(),
    21: ['v'], // title id
    24: ['v'], // title id
    26: ['v', 'v'], // mount type, action
    28: ['v'], // title id
    29: ['v'], // title id
    33: ['v'], // title id
  },
});
