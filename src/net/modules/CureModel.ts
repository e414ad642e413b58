import { defineModel } from '../defineModel';

/** The healer. All layouts are ours. */
export const CureModel = defineModel('CureModel', 344, {
  in: {
    344001: 'v', // when the free cure is ready again, in seconds
    344003: { quickcurebol: 'b', curetimes: 'v' }, // whether a quick cure costs, and how many there were
  },
  out: {
    2: ['v'],
  },
});
