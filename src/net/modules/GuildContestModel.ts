import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** The contest of guilds in groups. All layouts are ours. */
export const GuildContestModel = defineModel('GuildContestModel', 149, {
  in: {
    149003: 'v', // state of the match
    149006: { matchState: 'v' },
    149008: arr('v'), // rewards that were taken
    149009: { selfScore: 'v', enemyScore: 'v', endTime: 'v' },
    149011: list({ unionId: 'L', unionName: 's', score: 'v' }),
  },
  out: {},
});
