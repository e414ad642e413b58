import { defineModel, open } from './defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const AwakeModel = defineModel('AwakeModel', 341, {
  in: {},
  out: {
    4: open(),
  },
});
