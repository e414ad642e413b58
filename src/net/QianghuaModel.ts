import { defineModel, open } from './defineModel';

export const QianghuaModel = defineModel('QianghuaModel', 12, {
  in: {
    12002: open(),
    12004: open(),
    12009: open(),
    12011: open(),
    12013: open(),
  },
  out: {
    3: open(),
    8: ['v'],
    10: ['v'],
    12: ['v'],
  },
});
