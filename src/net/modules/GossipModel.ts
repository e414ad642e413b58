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
    4: ['v'], // sub-type
    5: ['L'], // lid
    7: [arr('L')],
  },
});
