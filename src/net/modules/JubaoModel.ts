import { defineModel } from '../defineModel';

/** The treasure vault. */
export const JubaoModel = defineModel('JubaoModel', 218, {
  in: {
    218003: { juBaoId: 'v', hasJuBaoPower: 'b', count: 'v', juBaoTime: 'v' },
  },
  out: {
    1: ['v'], // times
    2: [],
  },
});
