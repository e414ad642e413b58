import { defineModel } from '../defineModel';

/** Star-arms: fused into equipment and split off again. All layouts are ours. */
export const StarequipsModel = defineModel('StarequipsModel', 119, {
  in: {
    119002: { result: 'b', itemId: 'v' },
    119004: { result: 'b', itemId: 'v' },
  },
  out: {
    1: ['L', 'v', 'L'], // fuses a star-arm into a piece: lid of the base, its slot when it is worn, lid of the star-arm
    3: ['L', 'v'], // splits the star-arm off again, into the bag: lid, slot
  },
});
