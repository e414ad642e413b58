import { defineModel, open } from './defineModel';

export const Module46Model = defineModel('Module46Model', 46, {
  in: {
    46003: open(),
  },
  out: {},
});
