import { defineModel, open } from '../defineModel';

export const MilitaryRankModel = defineModel('MilitaryRankModel', 59, {
  in: {
    59002: open(),
    59003: open(),
    59005: open(),
  },
  out: {},
});
