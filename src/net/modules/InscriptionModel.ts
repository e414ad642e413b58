import { defineModel, open } from '../defineModel';

export const InscriptionModel = defineModel('InscriptionModel', 182, {
  in: {
    182004: open(),
    182005: open(),
  },
  out: {},
});
