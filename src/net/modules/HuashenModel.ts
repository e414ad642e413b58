import { defineModel } from '../defineModel';

/** Transformation. */
export const HuashenModel = defineModel('HuashenModel', 214, {
  in: {
    214002: { level: 'v', state: 'v' },
  },
  out: {
    1: [],
    3: ['v'],
  },
});
