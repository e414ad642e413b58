import { defineModel, open } from './defineModel';

export const UserModel = defineModel('UserModel', 1, {
  in: {
    1025: open(),
    1027: open(),
  },
  out: {
    3: open(),
    4: open(),
    9: [],
    12: open(),
    15: [],
    17: [],
    24: [],
    28: open(),
    30: ['s', 'v', 'v', 's'],
    34: ['s', 'v', 'v', 'v', 's', 's', 'v', 's', 's', 'v', 's'], // login name, zone id, platform id, client kind, -, client address, middle version, channel, sub-channel, adult flag, login token
    38: [],
    43: [],
    45: [],
    46: ['v'], // reward kind
  },
});
