import { Reward } from './beans';
import { defineModel, open } from './defineModel';
import { arr, list } from './schema';

export const PlayModel = defineModel('PlayModel', 73, {
  in: {
    73001: Reward,
    73007: open(),
    73008: open(),
    73010: open(),
    73012: open(),
    73013: list({ globalId: 'v', useNum: 'v' }), // ours
    73015: open(),
    73016: { mapId: 'v', mid: 'v' }, // ours
    73018: { killerId: 'L', playerName: 's', killName: 's' }, // ours
    73019: 'v', // ours
    73021: open(),
    73022: open(),
    73025: open(),
    73026: open(),
    73028: { mapId: 'v', isDoubleChallenge: 'v' }, // ours
    73029: open(),
    73031: open(),
    73033: list({ monsterId: 'v', state: 'v' }), // ours
    73034: { mapId: 'v', monsterId: 'v' }, // ours
    73038: open(),
    73040: open(),
    73041: open(),
    73042: open(),
    73043: { mapId: 'v', timeStamp: 'v' }, // ours
    73044: open(),
    73045: open(),
    73046: open(),
    73047: open(),
    73048: open(),
    73050: open(),
    73052: open(),
    73055: open(),
    73056: open(),
    73057: arr('v'), // ours
    73060: open(),
  },
  out: {
    3: ['v'], // ours
    9: open(),
    14: open(),
    20: open(),
    24: [],
    32: open(),
    36: [],
    49: [],
    51: ['v'], // group id
    58: ['v'], // play id
    59: [],
  },
});
