import { defineModel } from '../defineModel';

/** Marrow washing. */
export const XisuiModel = defineModel('XisuiModel', 195, {
  in: {
    195002: { xiSuiLevel: 'v', downLevel: 'v' },
  },
  out: {
    1: [],
  },
});
