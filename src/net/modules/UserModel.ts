import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { defineModel } from '../defineModel';
import { login } from '../MessageHandler';

/** Login name, zone id, platform id, client kind, -, client address, client build, channel number, channel, adult flag, token. */
const LOGIN = ['s', 'v', 'v', 'v', 's', 's', 'v', 's', 's', 'v', 's'] as const;

/** The account: its roles on the zone, the login and the heartbeat. All messages of the zone and the requests 1 to 28 are ours. */
export const UserModel = defineModel('UserModel', 1, {
  in: {
    // the account's roles
    1002: {
      uid1: 'L',
      uid2: 'L',
      lastLoginUid: 'L',
      roleName1: 's',
      roleName2: 's',
      level1: 'v',
      level2: 'v',
      career1: 'v',
      career2: 'v',
      sex1: 'v',
      sex2: 'v',
      randomRoleName: 's',
      needActiveCode: 'b',
    },
    1005: 's', // a random name
    1006: { code: 'v', text: 's' }, // whether a role was created; 0 is yes
    1010: 'L', // server time in ms
    1013: 's', // the new name of the own role
    1016: 'v', // 1 once the reward for the small client was claimed
    1025: 's', // the own invite code
    1027: 's', // the invite code that is still asked for
    1029: 'L', // the role that may enter
    // who logged in, and the server's calendar; times in ms
    1035: {
      uid: 'L',
      loginName: 's',
      time: 'L',
      curZeroTime: 'L', // the last midnight
      curWeekDay: 'v', // 1 Monday to 7 Sunday
      openDay: 'v', // 1 on the day on which the zone opened
      createDay: 'v', // the same for the role
      hefu: 'b',
      hefuDay: 'v',
      hefuCount: 'v',
      openTime: 'L', // the midnight with which day 1 began: activities end by it
      hefuTime: 'L',
    },
    1038: 's', // who answers the highest members: JSON with `status` (1: chosen) and `data.id`
    1040: 'b', // the server is about to restart
    1047: { isSF: 'b', isSFReward: 'b', FFCount: 'v', todayFFReward: 'b' }, // rewards of the host's home page and for coming back
    1041: null, // the role was taken over by another login
  },
  out: {
    // asks for the account's roles: login name, zone id, platform, client kind, -, address, build, channel number, channel, adult flag, token
    1: LOGIN,
    3: ['s', 'v', 'v'], // name, sex, career
    4: ['v'], // sex
    9: [], // the heartbeat
    12: ['s'], // new name
    15: [],
    17: [],
    24: [],
    28: ['L'], // role id
    30: ['s', 'v', 'v', 's'], // name, sex, career, code
    34: LOGIN, // enters the game: the fields of 1001
    38: [],
    43: [],
    45: [],
    46: ['v'], // reward kind
  },
});

/** What the zone wants to know of who logs in, in the order of the wire. */
export const loginFields = (name: string) =>
  [
    name,
    Vars.serverid,
    Vars.platform,
    Vars.client,
    '',
    Vars.userIp,
    Vars.middleVersion,
    Vars.$channel,
    Vars.qudao,
    Vars.is_adult,
    Vars.token,
  ] as const;

login.again = () => UserModel.ins().send34(...loginFields(gd.serv.loginName || Vars.username));
