import { defineModel, open } from './defineModel';

export const VipModel = defineModel('VipModel', 28, {
  in: {
    28001: open(),
    28003: open(),
    28005: open(),
    28006: open(),
    28007: open(),
    28008: open(),
    28010: open(),
    28011: open(),
    28071: open(),
  },
  out: {
    2: open(),
    70: open(),
  },
});
