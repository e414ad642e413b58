import { defineModel, open } from './defineModel';

export const HuntModel = defineModel('HuntModel', 11, {
  in: {
    11003: open(),
    11005: open(),
    11007: open(),
    11010: open(),
    11012: open(),
    11014: open(),
    11016: open(),
    11017: open(),
    11025: open(),
    11026: open(),
    11027: open(),
    11031: open(),
    11035: open(),
  },
  out: {
    2: open(),
    4: open(),
    6: open(),
    11: open(),
    13: open(),
    18: open(),
    30: [],
    32: ['v'], // reward id
    33: ['v', 'v', 'v'],
    34: ['v'], // activity id
    36: ['L'], // item id
    37: ['v', 'v'], // activity id, kind
    38: ['v', 'v', 'v'], // activity id, count, hunt type
  },
});
