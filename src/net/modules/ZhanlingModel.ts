import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Levels and talents of war spirits. */
export const ZhanlingModel = defineModel('ZhanlingModel', 196, {
  in: {
    196002: opt({ group: 'v', level: 'v' }),
    196003: list({ group: 'v', level: 'v' }),
    196005: opt({ group: 'v', level: 'v' }),
    196006: list({ group: 'v', level: 'v' }),
  },
  out: {
    1: ['v'],
    4: ['v'],
  },
});
