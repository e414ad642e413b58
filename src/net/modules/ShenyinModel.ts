import { defineModel } from '../defineModel';

export const ShenyinModel = defineModel('ShenyinModel', 328, {
  in: {
    328002: { lv: 'v', point: 'v' },
  },
  out: {
    1: [],
  },
});
