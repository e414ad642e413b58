import { Inscriptions } from '../beans';
import { defineModel } from '../defineModel';
import { opt } from '../schema';

/** Inscriptions that belong to one item. All layouts are ours. */
export const InscriptionModel = defineModel('InscriptionModel', 182, {
  in: {
    182004: { index: 'v', roleType: 'v', lid: 'L', mingWenListBean: opt(Inscriptions) },
    182005: 'b', // whether the stone was cut
  },
  out: {
    1: ['L'], // cuts a stone of the bag
  },
});
