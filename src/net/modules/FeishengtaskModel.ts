import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Ascension and its tasks. */
export const FeishengtaskModel = defineModel('FeishengtaskModel', 336, {
  in: {
    336002: { feishengId: 'v', beans: list({ goalId: 'v', now: 'L', total: 'L', state: 'v' }) },
  },
  out: {
    1: [],
    3: [],
    4: ['v', 'v'], // ascension id, goal id
  },
});
