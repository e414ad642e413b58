import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

const Lord = rec({ name: 's', unionName: 's', career: 'v', sex: 'v' });

/** The group of servers that play together. All layouts are ours. */
export const CrossModel = defineModel('CrossModel', 84, {
  in: {
    84002: list({ sid: 'v', name: 's' }),
    84006: { state: 'v', crossCount: 'v', twoState: 'v' },
    84007: arr('v'), // server ids
    84008: 'b', // the role logs in on the other side of a battle between servers
    // the siege of the castle between servers: its points with who holds them, the scores, and the lords
    84010: { points: list({ index: 'v', unionName: 's' }) },
    84011: { list: list({ rank: 'v', unionName: 's', score: 'v' }) },
    84012: { allyName: 's', leaderBean: opt(Lord), secondBean: opt(Lord), thirdBean: opt(Lord) },
  },
  out: {
    1: [],
    4: [],
  },
});
