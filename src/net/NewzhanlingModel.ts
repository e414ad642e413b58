import { defineModel, open } from './defineModel';

export const NewzhanlingModel = defineModel('NewzhanlingModel', 210, {
  in: {
    210002: open(),
    210003: open(),
    210005: open(),
    210007: open(),
    210009: open(),
    210010: open(),
    210012: open(),
    210014: open(),
    210016: open(),
    210020: open(),
  },
  out: {
    1: [],
    4: ['v'],
    6: ['v'], // kind
    8: ['v'], // kind
    11: ['v'], // mount row id
    15: [],
    21: ['v', 'v'], // kind, action
  },
});
