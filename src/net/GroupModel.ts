import { defineModel, open } from './defineModel';
import { list, opt } from './schema';

export const GroupModel = defineModel('GroupModel', 101, {
  in: {
    101008: opt({ groupBean: opt({ groupId: 'L', members: list({ roleId: 'L', name: 's', level: 'v', career: 'v', sex: 'v' }) }) }), // ours
    101011: open(),
    101013: open(),
    101016: open(),
    101018: open(),
    101020: open(),
    101022: open(),
    101024: open(),
    101026: open(),
  },
  out: {
    6: open(),
    12: [],
    14: ['L'], // ours
  },
});
