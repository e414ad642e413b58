import { defineModel, open } from './defineModel';

export const PlatformgiftModel = defineModel('PlatformgiftModel', 139, {
  in: {
    139001: open(),
    139003: open(),
    139004: open(),
    139006: open(),
    139008: open(),
    139009: { level: 'v', extra: 'v', normalLevel: 'v' }, // ours
    139010: open(),
    139012: open(),
    139014: open(),
    139016: 'v', // ours
  },
  out: {
    2: open(),
    5: [],
    7: open(),
    11: open(),
    13: [],
  },
});
