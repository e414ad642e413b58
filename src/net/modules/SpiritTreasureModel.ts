import { FromBean } from '../beans';
import { defineModel, open } from '../defineModel';
import { list, opt, rec } from '../schema';

const Treasure = rec({ index: 'v', uniqueId: 'L', itemId: 'v', fromBean: opt(FromBean) });

/** Spirit treasures that the character wears. All layouts are ours. */
export const SpiritTreasureModel = defineModel('SpiritTreasureModel', 50, {
  in: {
    50002: open(),
    50011: open(),
    50017: Treasure,
    50019: list(Treasure),
  },
  out: {},
});
