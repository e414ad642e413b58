import { defineModel, open } from '../defineModel';

export const ImmortalSwordModel = defineModel('ImmortalSwordModel', 111, {
  in: {
    111001: open(),
    111002: open(),
  },
  out: {},
});
