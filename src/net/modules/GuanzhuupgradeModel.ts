import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Infusion, group by group. */
export const GuanzhuupgradeModel = defineModel('GuanzhuupgradeModel', 333, {
  in: {
    333002: { group: 'v', rank: 'v', level: 'v' },
    333003: list({ group: 'v', rank: 'v', level: 'v' }),
  },
  out: {
    1: ['v'], // group
  },
});
