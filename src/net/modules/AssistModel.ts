import { defineModel } from '../defineModel';

/** Calls for help and their answers. */
export const AssistModel = defineModel('AssistModel', 176, {
  in: {
    176004: { mapType: 'v', endTime: 'L' }, // the next call for help can be made then; in seconds
    176005: { mapId: 'v', endTime: 'L' }, // the same for the guild
  },
  out: {
    1: ['L', 'v', 'L', 'v'], // seeker id, map id, instance id, assist type
    2: ['v', 'L'],
    3: [],
    6: ['v'], // row id
    7: [],
  },
});
