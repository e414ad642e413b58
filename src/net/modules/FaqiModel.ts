import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Magic implements. */
export const FaqiModel = defineModel('FaqiModel', 123, {
  in: {
    123001: list({ type: 'v', level: 'v', failCount: 'v' }),
    123003: { faqiBean: opt({ type: 'v', level: 'v', failCount: 'v' }), result: 'b' },
  },
  out: {
    2: ['v', 'v'], // upgrade kind 1 or 2, implement type
  },
});
