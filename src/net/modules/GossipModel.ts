import { defineModel } from '../defineModel';
import { arr, list, rec } from '../schema';

const Piece = rec({ gridIndex: 'v', lid: 'L', itemId: 'v', intensifySize: 'v' });

/** Pieces of the eight trigrams. */
export const GossipModel = defineModel('GossipModel', 216, {
  in: {
    216001: list({ subtype: 'v', isLock: 'b', lid: 'L', itemId: 'v', intensifySize: 'v' }),
    216002: { emptyGossipCount: 'v', maxGossipCount: 'v', bagGossipList: list(Piece) },
    216006: { action: 'v', bagGossipList: list(Piece), removedIdList: arr('L') },
  },
  out: {
    3: ['v', 'L'], // position, lid
    4: ['v'], // takes off the piece of a position, into its bag
    5: ['L'], // raises a worn piece: lid
    7: [arr('L')], // takes pieces apart, for column 12 of their items: lids
  },
});
