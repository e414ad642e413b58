import { defineModel, open } from './defineModel';

export const Module81Model = defineModel('Module81Model', 81, {
  in: {
    81006: open(),
    81007: open(),
  },
  out: {},
});
