import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

/** Somebody who is in a group or can be asked to join one; the leader is the first of a group. */
const Member = rec({ roleId: 'L', name: 's', level: 'v', career: 'v', sex: 'v' });

/** Groups of up to five. All layouts are ours. */
export const GroupModel = defineModel('GroupModel', 101, {
  in: {
    101008: opt({ groupBean: opt({ groupId: 'L', members: list(Member) }) }),
    101011: { groupId: 'L', roleId: 'L', name: 's', level: 'v', career: 'v' },
    101013: list({ groupId: 'L', leaderName: 's', level: 'v', count: 'v' }),
    101016: list({ groupId: 'L', roleId: 'L', name: 's' }),
    101018: list(Member),
    101020: list(Member),
    101022: list(Member),
    101024: { roleId: 'L', groupId: 'L' },
    101026: list(Member),
  },
  out: {
    1: [], // leaves the group
    2: ['L'], // sends a member away
    3: ['L'], // hands the lead over
    4: ['L'], // invites somebody
    5: ['L', 'b'], // lets somebody join, or not
    6: ['L'], // asks to join a group
    7: [], // groups around
    8: ['v'], // who can be invited: 1 around, 2 friends, 3 of the guild
    9: ['L'], // declines the invitation to a group
    12: [], // founds a group
    14: ['L'], // accepts it
  },
});
