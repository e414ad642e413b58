import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

const Piece = rec({ group: 'v', type: 'v', lv: 'v' });

/** The jigsaw. */
export const PintuModel = defineModel('PintuModel', 329, {
  in: {
    329002: Piece,
    329003: list(Piece),
  },
  out: {
    1: ['v', 'v'], // group, type
  },
});
