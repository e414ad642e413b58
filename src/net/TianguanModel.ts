import { defineModel, open } from './defineModel';

export const TianguanModel = defineModel('TianguanModel', 174, {
  in: {
    174001: open(),
    174004: open(),
  },
  out: {
    3: [],
    5: [],
  },
});
