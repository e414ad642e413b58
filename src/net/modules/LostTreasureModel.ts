import { defineModel, open } from '../defineModel';

export const LostTreasureModel = defineModel('LostTreasureModel', 35, {
  in: {
    35001: open(),
    35002: open(),
    35004: open(),
    35005: open(),
    35007: open(),
  },
  out: {},
});
