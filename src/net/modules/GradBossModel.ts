import { defineModel } from '../defineModel';

/** Bosses by grade. The layout is ours. */
export const GradBossModel = defineModel('GradBossModel', 350, {
  in: {},
  out: {
    1: [],
  },
});
