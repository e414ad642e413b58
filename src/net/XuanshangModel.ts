import { defineModel, open } from './defineModel';

export const XuanshangModel = defineModel('XuanshangModel', 108, {
  in: {
    108001: open(),
    108004: open(),
    108005: open(),
    108007: open(),
    108009: open(),
    108012: open(),
    108014: open(),
    108016: open(),
  },
  out: {
    3: open(),
    6: [],
    8: open(),
    13: ['v'], // bounty type
    15: [],
    17: open(),
    18: ['v'], // kind
  },
});
