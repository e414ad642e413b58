import { defineModel, open } from './defineModel';

export const DropModel = defineModel('DropModel', 114, {
  in: {
    114002: open(),
  },
  out: {
    1: open(),
  },
});
