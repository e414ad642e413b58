import { defineModel } from '../defineModel';

/** Maps that are entered on a budget of time. All layouts and the number are ours. */
export const DreamLandModel = defineModel('DreamLandModel', 170, {
  in: {
    170001: 'v', // seconds left today
  },
  out: {
    2: ['v'], // play id
  },
});
