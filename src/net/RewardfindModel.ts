import { defineModel, open } from './defineModel';

export const RewardfindModel = defineModel('RewardfindModel', 109, {
  in: {
    109001: open(),
    109003: open(),
  },
  out: {
    2: open(),
    4: open(),
  },
});
