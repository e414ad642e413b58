import { FullWorn } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Equipment of the immortal sword. All layouts are ours. */
export const ImmortalSwordModel = defineModel('ImmortalSwordModel', 111, {
  in: {
    111001: { fightPower: 'v', equipList: list(FullWorn) },
    111002: { fightPower: 'v', equipChange: list({ equipIndex: 'v', changeEquip: opt(FullWorn) }) },
  },
  out: {},
});
