import { FromBean } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const Level = rec({ index: 'v', level: 'v' });
const Piece = rec({ index: 'v', itemId: 'v', uniqueId: 'L', fromBean: opt(FromBean) });

/** Awakening of worn equipment. All layouts are ours. */
export const AwakeModel = defineModel('AwakeModel', 341, {
  in: {
    341001: { slotBeanList: list(Level), equipBeanList: list(Piece) },
    341002: Piece, // without an item the slot was emptied
    341003: Level,
  },
  out: {
    4: ['v'], // slot
  },
});
