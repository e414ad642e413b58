import { defineModel, open } from '../defineModel';

/** The military rank. All layouts are ours. */
export const MilitaryRankModel = defineModel('MilitaryRankModel', 59, {
  in: {
    59002: { lv: 'v', fightValue: 'v' },
    59003: { lv: 'v', fightValue: 'v', hasDrawCount: 'v', lastDrawTime: 'v' },
    59005: open(),
  },
  out: {},
});
