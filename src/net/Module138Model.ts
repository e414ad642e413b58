import { defineModel, open } from './defineModel';

export const Module138Model = defineModel('Module138Model', 138, {
  in: {
    138010: open(),
    138011: open(),
  },
  out: {},
});
