import { defineModel, open } from './defineModel';

export const Module59Model = defineModel('Module59Model', 59, {
  in: {
    59002: open(),
    59003: open(),
    59005: open(),
  },
  out: {},
});
