import { defineModel, open } from './defineModel';

export const Module124Model = defineModel('Module124Model', 124, {
  in: {
    124002: open(),
    124003: open(),
    124005: open(),
  },
  out: {},
});
