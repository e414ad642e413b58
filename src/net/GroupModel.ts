import { defineModel, open } from './defineModel';

export const GroupModel = defineModel('GroupModel', 101, {
  in: {
    101008: open(),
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
    14: open(),
  },
});
