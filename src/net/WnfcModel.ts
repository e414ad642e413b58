import { defineModel, open } from './defineModel';

export const WnfcModel = defineModel('WnfcModel', 191, {
  in: {
    191001: open(),
    191002: open(),
    191003: open(),
    191004: open(),
    191006: open(),
    191007: open(),
    191008: open(),
    191009: open(),
  },
  out: {
    5: [],
  },
});
