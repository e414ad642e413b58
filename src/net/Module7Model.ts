import { defineModel, open } from './defineModel';

export const Module7Model = defineModel('Module7Model', 7, {
  in: {
    7001: open(),
    7002: open(),
    7003: open(),
    7004: open(),
    7005: open(),
  },
  out: {},
});
