import { defineModel, open } from './defineModel';

export const CrossModel = defineModel('CrossModel', 84, {
  in: {
    84002: open(),
    84006: { state: 'v', crossCount: 'v', twoState: 'v' }, // ours
    84007: open(),
  },
  out: {
    1: [],
    4: [],
  },
});
