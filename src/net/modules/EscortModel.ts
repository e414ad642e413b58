import { defineModel } from '../defineModel';

/** Escorted carts. All layouts are ours. */
export const EscortModel = defineModel('EscortModel', 105, {
  in: {
    105002: {
      count: 'v',
      countLimit: 'v',
      crossCount: 'v',
      crossCountLimit: 'v',
      localCfgId: 'v',
      crossCfgId: 'v',
      type: 'v',
      lid: 'L',
      endTime: 'v',
      insure: 'b',
      auto: 'v',
    },
    105003: { result: 'v', isDouble: 'v', emsId: 'v', isInsure: 'v' },
    105010: { localCount: 'v', crossCount: 'v' },
  },
  out: {
    1: ['v', 'v'], // cart, escort type
    5: ['v', 'v', 'v'],
    6: [], // gives the cart up
    8: [],
    9: ['v'], // escort type
  },
});
