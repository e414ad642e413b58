import { defineModel, open } from '../defineModel';

export const SoulRefiningModel = defineModel('SoulRefiningModel', 81, {
  in: {
    81006: open(),
    81007: open(),
  },
  out: {},
});
