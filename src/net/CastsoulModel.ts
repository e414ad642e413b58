import { defineModel, open } from './defineModel';

export const CastsoulModel = defineModel('CastsoulModel', 181, {
  in: {
    181002: open(),
    181003: open(),
  },
  out: {
    1: open(),
  },
});
