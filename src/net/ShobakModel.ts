import { defineModel, open } from './defineModel';

export const ShobakModel = defineModel('ShobakModel', 40, {
  in: {
    40002: open(),
    40004: open(),
    40006: open(),
    40007: open(),
    40009: open(),
    40010: open(),
    40012: open(),
    40013: open(),
    40016: open(),
    40017: open(),
    40019: open(),
    40021: open(),
    40022: open(),
    40025: open(),
    40026: open(),
  },
  out: {
    14: open(),
    18: ['v'], // amount
    20: [],
    23: [],
    24: [],
  },
});
