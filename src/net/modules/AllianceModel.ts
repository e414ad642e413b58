import { defineModel } from '../defineModel';

/** The number of this module is ours: no real zone has told its own yet. */
export const AllianceModel = defineModel('AllianceModel', 340, {
  in: {},
  out: {},
});
