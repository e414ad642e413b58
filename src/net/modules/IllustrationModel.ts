import { defineModel } from '../defineModel';
import { list } from '../schema';

/** A card: its kind, picture and name, and what its next level costs; nothing once it can't rise. */
const card = { id: 'v', level: 'v', type: 'v', show: 's', banner: 's', cost: 's' } as const;

/** Collected illustrations. All layouts are ours. */
export const IllustrationModel = defineModel('IllustrationModel', 76, {
  in: {
    76001: list(card),
    76003: card,
    76005: 'v', // monster id
  },
  out: {
    2: ['v'], // id of the card
  },
});
