import { defineModel, open } from '../defineModel';

export const GuildContestModel = defineModel('GuildContestModel', 149, {
  in: {
    149003: open(),
    149006: open(),
    149008: open(),
    149009: open(),
    149011: open(),
  },
  out: {},
});
