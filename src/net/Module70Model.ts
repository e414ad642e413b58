import { defineModel, open } from './defineModel';

export const Module70Model = defineModel('Module70Model', 70, {
  in: {
    70001: open(),
    70002: open(),
    70003: open(),
    70004: open(),
    70005: open(),
    70006: open(),
    70007: open(),
  },
  out: {},
});
