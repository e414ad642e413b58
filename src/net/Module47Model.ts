import { defineModel, open } from './defineModel';

export const Module47Model = defineModel('Module47Model', 47, {
  in: {
    47008: open(),
    47009: open(),
  },
  out: {},
});
