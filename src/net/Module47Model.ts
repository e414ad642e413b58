import { Worn } from './beans';
import { defineModel } from './defineModel';
import { list, opt } from './schema';

/** Zodiac pieces that the character wears. All layouts are ours. */
export const Module47Model = defineModel('Module47Model', 47, {
  in: {
    47008: list({ equips: list(Worn) }),
    47009: { equipIndex: 'v', changeEquip: opt(Worn) },
  },
  out: {},
});
