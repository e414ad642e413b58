import { defineModel, open } from '../defineModel';
import { list } from '../schema';

/** Treasures and their rows by type. All layouts are ours. */
export const TreasureModel = defineModel('TreasureModel', 14, {
  in: {
    14002: open(),
    14005: list({ type: 'v', id: 'v' }),
    14006: { type: 'v', id: 'v' },
    14007: { type: 'v', id: 'v' },
  },
  out: {
    3: ['v'], // type
  },
});
