import { defineModel } from '../defineModel';

/** The castle siege across servers. The layout is ours. */
export const PvpShabakeModel = defineModel('PvpShabakeModel', 353, {
  in: {},
  out: {
    10: [],
  },
});
