import { defineModel, open } from './defineModel';

export const StarequipsModel = defineModel('StarequipsModel', 119, {
  in: {
    119002: open(),
    119004: open(),
  },
  out: {
    3: open(),
  },
});
