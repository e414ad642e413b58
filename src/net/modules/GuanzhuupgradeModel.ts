import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

const Infusion = rec({ group: 'v', rank: 'v', level: 'v' });

/** Infusion, group by group. */
export const GuanzhuupgradeModel = defineModel('GuanzhuupgradeModel', 333, {
  in: {
    333002: Infusion,
    333003: list(Infusion),
  },
  out: {
    1: ['v'], // group
  },
});
