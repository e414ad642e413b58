import { Attributes, ItemBean, Pair } from '../beans';
import { defineModel, open } from '../defineModel';
import { arr, list, rec } from '../schema';

/** A setting that the server keeps for the role: two flags and two values. */
const Setting = rec({ key: 'v', state: 'b', state1: 'b', value: 'v', value2: 'v' });

/** The role itself: attributes, level, rebirth, settings and small records. All messages of the zone and the requests 9 to 52 are ours. */
export const RoleModel = defineModel('RoleModel', 8, {
  in: {
    8001: { type: 'v', attr: Attributes, power: 'L' }, // attributes that have changed, with what they are now; `power` of the whole role
    // the own role; opens the home screen
    8002: {
      createTime: 'v',
      power: 'L',
      name: 's',
      level: 'v',
      monthCardList: list({ cardId: 'v', expiredTime: 'v' }),
      career: 'v',
      sex: 'v',
      exp: 'L',
      reinLevel: 'v',
      levelPower: 'v',
      punishmentNum: 'v',
      attr: Attributes,
      innerPower: 'v',
      hp: 'L',
      mp: 'L',
      hudun: 'L',
      titleId: 'v',
      fashionId: 'v',
      petFashion: 'v',
      fashionWingId: 'v',
      huanwu: 'v',
      fashionFootMark: 'v',
      huiji: 'v',
      shenBaoLevel: 'v',
      showFashion: list({ type: 'v', fashionId: 'v' }),
      horseState: 'v',
      horseType: 'v',
      sid: 'v',
    },
    // experience: `exp` came, `curExp` is there now towards the next level
    8003: { exp: 'L', extraExp: 'L', curExp: 'L', logAction: 'v', nextAddExpTime: 'v' },
    8004: { curLevel: 'v', curExp: 'L', levelPower: 'v' }, // a new level
    8005: { type: 'v', leftCount: 'v' },
    8007: { cfgId: 'v', reinNum: 'v', fightValue: 'v' },
    8010: open(),
    8011: 'L', // total power
    8110: 'v', // the experience that a buff adds; 0 once it is over
    8012: list({ petId: 'L', type: 'v', master: 'L' }),
    8013: { petId: 'L', type: 'v', master: 'L' },
    8022: open(),
    8024: Setting, // one of the settings of 8025 has changed
    8025: list(Setting), // the settings of the role
    8027: open(),
    8029: open(),
    8033: list({ index: 'v', type: 'v', param: 'v' }), // quick slots: `type` 1 a skill, 2 an item
    8036: 'v',
    8037: { offSummaryTime: 'v', rewardState: 'v', rewardList: list(ItemBean), recycleCount: 'v', oldLevel: 'v', newLevel: 'v' },
    8039: null,
    8040: null,
    8041: 'v', // sex
    8042: 'v', // 1 when an operation succeeded
    8045: { setX: 'v', setY: 'v' },
    8047: { shenlong: 'b', endTime: 'v' },
    8049: open(),
    8050: 'v',
    8054: { leftConvertCount: 'v', cdEndTime: 'v' },
    8055: null,
    8058: open(),
    8059: null,
    8060: 'b',
    8062: arr('v'), // free gifts that were taken
    8064: list({ key: 'v', maps: list(Pair) }),
    8066: list(Pair),
    8068: list({ type: 'v', level: 'v' }),
    8070: 'v', // time in seconds
    8071: 'v',
    8072: 'v', // world rebirth level
    8074: arr('v'), // item ids
    8075: Attributes,
    8076: { key: arr('v'), fenyinValue: arr('v') },
    8077: list({ itemId: 'v', time: 'v' }),
    8079: list(Pair),
    8080: 'v', // 1 when the step of the tribulation succeeded
    8081: 'v', // config id
    8085: arr('v'), // point ids
    8086: list({ itemId: 'v', useNum: 'v' }),
    8087: list(Pair),
    8092: list({ mid: 'v', count: 'v' }),
    8093: { level: 'v', beanList: list({ type: 'v', count: 'v', cfgId: 'v' }) },
    8099: list({ cfgId: 'v', reward: 'v', goalList: list({ goal: 'v', now: 'L', rewardState: 'v' }) }),
    8100: list({ subtype: 'v', level: 'v', attr: list({ index: 'v', level: 'v' }) }),
    8103: 'v',
    8105: list({ pos: 'v', level: 'v' }),
    8107: arr('v'), // claimed rewards
  },
  out: {
    6: [],
    9: ['v'], // 0 or 1
    23: ['v', 'f', 'f', 'v', 'v'], // key, two flags, two values; a value of -1 stays as it is
    31: ['v', 'v', 'v'], // puts something into a quick slot: slot, 1 a skill or 2 an item, its id; 0 clears it
    32: ['v', 'v'], // exchanges two quick slots
    38: [],
    44: [],
    46: [],
    48: ['v'], // career
    52: ['v'], // career
    53: [],
    57: ['v', 'v'],
    61: ['v'], // gift id
    63: ['v', 'v'], // -, position
    65: ['v', 'v'],
    67: ['v', 'v'], // kind, -
    69: [],
    73: ['v'], // item id
    78: ['v', 'v'], // key, value
    82: [],
    83: ['v'], // instance id
    84: ['v'], // point
    94: [],
    95: [],
    96: ['v'], // id
    97: [],
    98: ['v', 'v'], // cfgId, index
    101: [],
    102: ['v', 'v'], // part, -
    104: [],
    106: ['v'], // id
  },
});
