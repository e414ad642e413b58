import { Worn } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Zodiac pieces that the character wears. All layouts are ours. */
export const ZodiacModel = defineModel('ZodiacModel', 47, {
  in: {
    47008: list({ equips: list(Worn) }),
    47009: { equipIndex: 'v', changeEquip: opt(Worn) },
  },
  out: {},
});
