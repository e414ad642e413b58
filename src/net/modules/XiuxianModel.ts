import { defineModel } from '../defineModel';

/** Cultivation. */
export const XiuxianModel = defineModel('XiuxianModel', 212, {
  in: {
    212002: 'v',
  },
  out: {
    1: [],
    3: [],
  },
});
