import { defineModel, open } from './defineModel';

export const Module30Model = defineModel('Module30Model', 30, {
  in: {
    30003: open(),
    30004: open(),
    30005: open(),
    30006: open(),
    30016: open(),
  },
  out: {},
});
