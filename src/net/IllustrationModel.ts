import { defineModel, open } from './defineModel';

export const IllustrationModel = defineModel('IllustrationModel', 76, {
  in: {
    76001: open(),
    76003: open(),
    76005: open(),
  },
  out: {
    2: open(),
  },
});
