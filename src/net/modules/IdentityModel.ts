import { defineModel, open } from '../defineModel';

export const IdentityModel = defineModel('IdentityModel', 34, {
  in: {
    34001: 'b', // ours
    34003: open(),
    34004: 'v', // ours
    34005: 'v', // ours
    34006: 'v', // ours
    34007: open(),
    34008: open(),
  },
  out: {},
});
