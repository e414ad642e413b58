import { defineModel, open } from './defineModel';

export const ShenmoModel = defineModel('ShenmoModel', 194, {
  in: {
    194001: open(),
    194003: open(),
    194004: open(),
    194005: open(),
    194006: open(),
    194007: open(),
    194009: open(),
  },
  out: {
    2: [],
  },
});
