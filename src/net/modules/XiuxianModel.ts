import { defineModel } from '../defineModel';

export const XiuxianModel = defineModel('XiuxianModel', 212, {
  in: {
    212002: 'v',
  },
  out: {
    1: [],
    3: [],
  },
});
