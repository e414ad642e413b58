import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const Implement = rec({ type: 'v', level: 'v', failCount: 'v' });

/** Magic implements. */
export const FaqiModel = defineModel('FaqiModel', 123, {
  in: {
    123001: list(Implement),
    123003: { faqiBean: opt(Implement), result: 'b' },
  },
  out: {
    2: ['v', 'v'], // upgrade kind 1 or 2, implement type
  },
});
