import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

/** Somebody who is in a group or can be asked to join one. */
const Member = rec({ roleId: 'L', name: 's', level: 'v', career: 'v', sex: 'v' });

/** Groups of up to five. All layouts are ours. */
export const GroupModel = defineModel('GroupModel', 101, {
  in: {
    101008: opt({ groupBean: opt({ groupId: 'L', members: list({ roleId: 'L', name: 's', level: 'v', career: 'v', sex: 'v' }) }) }),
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
    6: ['L'], // group id
    12: [],
    14: ['L'],
  },
});
