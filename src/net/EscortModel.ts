import { defineModel, open } from './defineModel';

export const EscortModel = defineModel('EscortModel', 105, {
  in: {
    105002: open(),
    105003: open(),
    105010: open(),
  },
  out: {
    5: open(),
    8: [],
    9: open(),
  },
});
