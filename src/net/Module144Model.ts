import { defineModel, open } from './defineModel';

export const Module144Model = defineModel('Module144Model', 144, {
  in: {
    144001: open(),
    144002: open(),
    144003: open(),
    144004: open(),
    144006: open(),
    144008: open(),
    144009: open(),
    144010: open(),
    144011: open(),
    144012: open(),
    144015: open(),
    144017: open(),
    144018: open(),
  },
  out: {},
});
