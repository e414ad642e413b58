import { defineModel, open } from './defineModel';

export const Module45Model = defineModel('Module45Model', 45, {
  in: {
    45001: open(),
    45002: open(),
  },
  out: {},
});
