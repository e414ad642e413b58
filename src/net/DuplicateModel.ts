import { Reward } from './beans';
import { defineModel, open } from './defineModel';
import { arr, list } from './schema';

export const DuplicateModel = defineModel('DuplicateModel', 71, {
  in: {
    71001: { cfgId: 'v', createTime: 'L', instnceId: 'L' }, // ours
    71005: { sucess: 'v' }, // ours
    71006: open(),
    71007: open(),
    71009: { duplicateId: 'v' },
    71010: open(),
    71011: open(),
    71012: Reward,
    71013: open(),
    71014: open(),
    71015: open(),
    71016: open(),
    71018: open(),
    71019: open(),
    71020: open(),
    71021: open(),
    71023: open(),
    71026: open(),
    71030: 'v', // ours
    71031: open(),
    71032: open(),
    71034: open(),
    71038: open(),
    71039: open(),
    71043: open(),
    71045: open(),
    71046: open(),
    71048: open(),
    71050: open(),
    71051: { bean: list({ duplicateId: arr('v'), leftChallengeCount: 'v' }), doubleList: arr('v') }, // ours
    71053: open(),
    71056: open(),
    71057: open(),
    71059: open(),
    71060: open(),
    71061: open(),
    71063: open(),
    71064: open(),
    71065: open(),
    71066: open(),
    71069: open(),
    71070: open(),
    71074: open(),
    71075: open(),
    71077: open(),
    71078: open(),
    71080: open(),
    71082: open(),
    71084: open(),
    71086: open(),
    71100: open(),
  },
  out: {
    2: ['v'], // ours
    3: [],
    17: open(),
    24: open(),
    42: [],
    44: open(),
    62: ['v'],
    67: ['v', 'v'],
    68: [],
    71: [],
    72: [],
    73: ['v'], // instance id
    76: [],
    79: ['v'], // map id
    81: ['v'], // 1 or 0
    83: ['v', 'v'], // chosen entry id, instance id or 0
    85: ['v'], // instance id
  },
});
