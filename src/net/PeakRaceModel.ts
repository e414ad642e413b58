import { defineModel, open } from './defineModel';

export const PeakRaceModel = defineModel('PeakRaceModel', 321, {
  in: {
    321002: open(),
    321004: open(),
    321006: open(),
    321009: open(),
    321011: open(),
    321013: open(),
    321015: open(),
    321016: open(),
    321018: open(),
    321019: open(),
    321021: open(),
    321023: open(),
  },
  out: {
    1: ['v'], // group
    3: ['L', 'L'], // role id, amount
    5: ['L', 'L'], // role id, role id
    7: ['L'],
    10: [],
    12: [],
    14: [],
    17: [],
    20: [],
    22: [],
  },
});
