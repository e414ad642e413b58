import { defineModel, open } from './defineModel';

export const Module111Model = defineModel('Module111Model', 111, {
  in: {
    111001: open(),
    111002: open(),
  },
  out: {},
});
