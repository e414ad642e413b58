import { defineModel, open } from './defineModel';

export const FairyislandModel = defineModel('FairyislandModel', 197, {
  in: {
    197001: open(),
    197002: open(),
    197004: open(),
  },
  out: {
    3: open(),
  },
});
