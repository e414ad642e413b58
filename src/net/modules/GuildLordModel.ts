import { defineModel, open } from '../defineModel';

export const GuildLordModel = defineModel('GuildLordModel', 157, {
  in: {
    157002: open(),
    157004: open(),
    157005: open(),
    157006: open(),
    157008: open(),
  },
  out: {},
});
