import { defineModel, open } from './defineModel';

export const Module14Model = defineModel('Module14Model', 14, {
  in: {
    14002: open(),
    14005: open(),
    14006: open(),
    14007: open(),
  },
  out: {},
});
