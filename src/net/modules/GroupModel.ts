import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

/** Somebody who is in a group or can be asked to join one; the leader is the first of a group. */
const Member = rec({ roleId: 'L', name: 's', level: 'v', career: 'v', sex: 'v' });

/** Groups of up to five. All layouts are ours. */
export const GroupModel = defineModel('GroupModel', 101, {
  in: {
    101008: opt({ groupBean: opt({ groupId: 'L', members: list(Member) }) }), // the own group, the leader first; no `groupBean`: the player has none (any more)
    101011: { groupId: 'L', roleId: 'L', name: 's', level: 'v', career: 'v' }, // for the leader: somebody asks to join
    101013: list({ groupId: 'L', leaderName: 's', level: 'v', count: 'v' }), // answers 101007: the groups around
    101016: list({ groupId: 'L', roleId: 'L', name: 's' }), // who invites the player, and to which group; all of them each time
    101018: list(Member), // answers 101008 with 1: who can be invited
    101020: list(Member), // the same with 2
    101022: list(Member), // the same with 3
    101024: { roleId: 'L', groupId: 'L' }, // somebody in view belongs to this group now; 0: to none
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
