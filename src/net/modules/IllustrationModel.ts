import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Collected illustrations. All layouts are ours. */
export const IllustrationModel = defineModel('IllustrationModel', 76, {
  in: {
    76001: list({ id: 'v', level: 'v' }),
    76003: { id: 'v', level: 'v' },
    76005: 'v', // monster id
  },
  out: {
    2: ['v'], // id of the card
  },
});
