import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const GradBossModel = defineModel('GradBossModel', 350, {
  in: {},
  out: {
    1: open(),
  },
});
