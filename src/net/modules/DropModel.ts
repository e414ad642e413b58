import { defineModel } from '../defineModel';
import { list } from '../schema';

/** The log of rare drops. All layouts are ours. */
export const DropModel = defineModel('DropModel', 114, {
  in: {
    114002: list({ top: 'v', time: 'L', mapId: 'v', monsterId: 'v', itemId: 'v', rName: 's' }),
  },
  out: {
    1: ['v'], // kind of the log
  },
});
