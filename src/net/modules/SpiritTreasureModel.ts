import { defineModel, open } from '../defineModel';

export const SpiritTreasureModel = defineModel('SpiritTreasureModel', 50, {
  in: {
    50002: open(),
    50011: open(),
    50017: open(),
    50019: open(),
  },
  out: {},
});
