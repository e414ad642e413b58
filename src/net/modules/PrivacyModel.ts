import { defineModel } from '../defineModel';

/** How often private data was used. */
export const PrivacyModel = defineModel('PrivacyModel', 219, {
  in: {
    219002: { group: 'v', daysType: 'v', count: 'v' },
  },
  out: {
    1: ['v', 'v'], // privacy item 1 to 5, period 1 to 6
  },
});
