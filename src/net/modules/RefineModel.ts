import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Refining of worn equipment. */
export const RefineModel = defineModel('RefineModel', 55, {
  in: {
    55001: { roleType: 'v', fightValue: 'v', refineInfoList: list({ equipSlot: 'v', refileLevel: 'v' }) },
    55003: { roleType: 'v', fightValue: 'v', refineInfo: opt({ equipSlot: 'v', refileLevel: 'v' }) },
  },
  out: {
    2: ['v', 'v', 'v'],
  },
});
