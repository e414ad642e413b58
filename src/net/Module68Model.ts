import { defineModel, open } from './defineModel';

export const Module68Model = defineModel('Module68Model', 68, {
  in: {
    68004: open(),
    68005: open(),
    68008: open(),
  },
  out: {},
});
