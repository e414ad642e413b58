import { defineModel, open } from '../defineModel';

/** Protection of minors and the binding of an identity. All layouts are ours. */
export const IdentityModel = defineModel('IdentityModel', 34, {
  in: {
    34001: 'b',
    34003: open(),
    34004: 'v',
    34005: 'v',
    34006: 'v',
    34007: null,
    34008: null,
  },
  out: {},
});
