import { defineModel, open } from './defineModel';

export const Module50Model = defineModel('Module50Model', 50, {
  in: {
    50002: open(),
    50011: open(),
    50017: open(),
    50019: open(),
  },
  out: {},
});
