import { defineModel, open } from '../defineModel';

export const TreasureModel = defineModel('TreasureModel', 14, {
  in: {
    14002: open(),
    14005: open(),
    14006: open(),
    14007: open(),
  },
  out: {},
});
