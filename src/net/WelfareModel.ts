import { defineModel, open } from './defineModel';

export const WelfareModel = defineModel('WelfareModel', 27, {
  in: {
    27001: open(),
    27004: open(),
    27006: open(),
    27009: 'v', // ours
  },
  out: {
    5: open(),
    10: ['s'],
  },
});
