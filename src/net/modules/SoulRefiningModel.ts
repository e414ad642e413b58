import { Worn } from '../beans';
import { defineModel, open } from '../defineModel';
import { list, opt } from '../schema';

/** Soul-refining equipment. All layouts are ours. */
export const SoulRefiningModel = defineModel('SoulRefiningModel', 81, {
  in: {
    81006: { fightPower: 'v', type: 'v', equipChange: list({ equipIndex: 'v', changeEquip: opt(Worn) }) },
    81007: open(),
    81008: list({ fightPower: 'v', equips: list(Worn) }), // after login: all that each role wears
  },
  out: {},
});
