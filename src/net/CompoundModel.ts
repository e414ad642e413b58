import { defineModel, open } from './defineModel';

export const CompoundModel = defineModel('CompoundModel', 31, {
  in: {
    31002: open(),
    31004: open(),
    31008: open(),
    31009: open(),
    31010: open(),
  },
  out: {
    3: open(),
  },
});
