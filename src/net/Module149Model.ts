import { defineModel, open } from './defineModel';

export const Module149Model = defineModel('Module149Model', 149, {
  in: {
    149003: open(),
    149006: open(),
    149008: open(),
    149009: open(),
    149011: open(),
  },
  out: {},
});
