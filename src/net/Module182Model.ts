import { defineModel, open } from './defineModel';

export const Module182Model = defineModel('Module182Model', 182, {
  in: {
    182004: open(),
    182005: open(),
  },
  out: {},
});
