import { defineModel, open } from './defineModel';

export const SpiritmonsterModel = defineModel('SpiritmonsterModel', 83, {
  in: {
    83002: open(),
    83004: open(),
    83006: open(),
    83012: open(),
    83015: open(),
    83016: open(),
    83017: open(),
    83018: open(),
    83020: open(),
    83021: open(),
    83024: open(),
  },
  out: {
    1: [],
    19: [],
    22: ['v', 'v'], // kind, id
    23: [],
    25: ['v'], // instance id
  },
});
