import { defineModel, open } from './defineModel';

export const Module72Model = defineModel('Module72Model', 72, {
  in: {
    72002: open(),
  },
  out: {},
});
