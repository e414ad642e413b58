import { Worn } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Dragon patterns that the character wears. All layouts are ours. */
export const DragonPatternModel = defineModel('DragonPatternModel', 138, {
  in: {
    138010: { equipIndex: 'v', changeEquip: opt(Worn) },
    138011: list({ equips: list(Worn) }),
  },
  out: {},
});
