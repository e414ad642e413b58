import { defineModel, open } from './defineModel';

export const Module35Model = defineModel('Module35Model', 35, {
  in: {
    35001: open(),
    35002: open(),
    35004: open(),
    35005: open(),
    35007: open(),
  },
  out: {},
});
