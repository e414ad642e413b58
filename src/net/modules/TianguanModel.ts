import { Reward } from '../beans';
import { defineModel } from '../defineModel';

/** The sky pass, storey by storey. All layouts are ours. */
export const TianguanModel = defineModel('TianguanModel', 174, {
  in: {
    174001: { group: 'v', storey: 'v', alreadyGrade: 'v', leftCount: 'v' },
    174004: Reward,
  },
  out: {
    3: [],
    5: [],
  },
});
