import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** God-cast equipment. */
export const GodcastModel = defineModel('GodcastModel', 185, {
  in: {
    185002: opt({ type: 'v', level: 'v' }),
    185003: list({ type: 'v', level: 'v' }),
  },
  out: {
    1: ['v'], // sub-type
    4: [],
  },
});
