import { defineModel } from '../defineModel';

/** The fighting spirit. */
export const ShenbaoModel = defineModel('ShenbaoModel', 200, {
  in: {
    200002: 'v',
    200003: { level: 'v', lid: 'L' },
  },
  out: {
    1: [],
  },
});
