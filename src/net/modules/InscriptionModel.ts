import { Inscriptions } from '../beans';
import { defineModel } from '../defineModel';
import { opt } from '../schema';

/** Inscriptions that belong to one item. All layouts are ours. */
export const InscriptionModel = defineModel('InscriptionModel', 182, {
  in: {
    182004: { index: 'v', roleType: 'v', lid: 'L', mingWenListBean: opt(Inscriptions) },
    182005: 'b', // whether the stone was cut
    182006: 'b', // the next removal succeeds for sure; false: one has failed
  },
  out: {
    1: ['L'], // cuts a stone of the bag
    2: ['v', 'v', 'v', 'L'], // sets an inscription: role type, slot, hole, its number
    3: ['v', 'v', 'v'], // takes one out: role type, slot, hole
    4: ['v', 'v', 'v'], // opens a hole: role type, slot, hole
    5: ['b', 'v', 'v'], // buys a better chance: whether the hole is that of the piece, slot, hole
  },
});
