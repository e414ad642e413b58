import { defineModel } from './defineModel';

/** Maps that are entered on a budget of time. The layout is ours. */
export const DreamLandModel = defineModel('DreamLandModel', 347, {
  in: {},
  out: {
    2: ['v'], // play id
  },
});
