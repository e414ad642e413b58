import { defineModel } from '../defineModel';

/** The healer. The layout is ours. */
export const CureModel = defineModel('CureModel', 344, {
  in: {},
  out: {
    2: ['v'],
  },
});
