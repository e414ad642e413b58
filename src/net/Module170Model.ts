import { defineModel, open } from './defineModel';

export const Module170Model = defineModel('Module170Model', 170, {
  in: {
    170001: open(),
  },
  out: {},
});
