import { defineModel, open } from '../defineModel';
import { list } from '../schema';

/** The lord that guilds fight. All layouts are ours. */
export const GuildLordModel = defineModel('GuildLordModel', 157, {
  in: {
    157002: { lid: 'L', hp: 'L', maxHp: 'L' },
    157004: 'v', // seconds for which it can't be hurt
    157005: open(),
    157006: list({ unionId: 'L', unionName: 's', hurt: 'L', rank: 'v' }),
    157008: { lid: 'L', monsterId: 'v', hp: 'L', maxHp: 'L' },
  },
  out: {},
});
