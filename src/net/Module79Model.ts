import { defineModel, open } from './defineModel';

export const Module79Model = defineModel('Module79Model', 79, {
  in: {
    79001: open(),
    79002: open(),
    79003: open(),
    79004: open(),
    79005: open(),
    79006: open(),
    79007: open(),
    79009: open(),
    79010: open(),
    79011: open(),
    79012: open(),
    79013: open(),
  },
  out: {},
});
