import { defineModel } from '../defineModel';

/** The divine seal. */
export const ShenyinModel = defineModel('ShenyinModel', 328, {
  in: {
    328002: { lv: 'v', point: 'v' },
  },
  out: {
    1: [],
  },
});
