import { defineModel, open } from './defineModel';

export const Module34Model = defineModel('Module34Model', 34, {
  in: {
    34001: open(),
    34003: open(),
    34004: open(),
    34005: open(),
    34006: open(),
    34007: open(),
    34008: open(),
  },
  out: {},
});
