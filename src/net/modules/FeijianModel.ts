import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Flying swords. */
export const FeijianModel = defineModel('FeijianModel', 339, {
  in: {
    339002: { feiJianId: 'v', feiJianGenreId: 'v', beans: list({ goalId: 'v', curCount: 'v', state: 'v' }) },
  },
  out: {
    1: [],
    3: [],
    4: ['v'], // genre
    5: ['v'], // task
  },
});
