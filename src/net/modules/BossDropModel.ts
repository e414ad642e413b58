import { defineModel, open } from '../defineModel';

export const BossDropModel = defineModel('BossDropModel', 30, {
  in: {
    30003: open(),
    30004: open(),
    30005: open(),
    30006: open(),
    30016: open(),
  },
  out: {},
});
