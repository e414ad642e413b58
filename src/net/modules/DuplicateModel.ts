import { ItemBean, Reward, Role } from '../beans';
import { defineModel, open } from '../defineModel';
import { arr, list } from '../schema';

/** Instances: entering, leaving and what happens inside. All messages of the zone and the requests 2 to 44 are ours. */
export const DuplicateModel = defineModel('DuplicateModel', 71, {
  in: {
    71001: { cfgId: 'v', createTime: 'L', instnceId: 'L' }, // the instance that the player enters; `createTime` in seconds
    71005: { sucess: 'v' }, // the instance is over: 1 won, 0 lost; again to who comes back to it
    71006: { monsterList: list({ x: 'v', y: 'v', monsterCfgId: 'v', monsterHp: 'L' }), playerList: list({ playerId: 'L', percent: 'v' }) },
    71007: list(Role), // monsters that are drawn like players
    71009: { duplicateId: 'v' },
    71010: open(),
    71011: open(),
    71012: Reward, // how an instance has ended, and what it pays: `dropType` 1 to who owned the boss, else to who took part
    71013: { bookItemid: 'v', bookDugIndexs: arr('v'), cbtLeftCount: 'v' },
    71014: { bookItemid: 'v', bookDugIndexs: arr('v') },
    71015: open(),
    71016: open(),
    71018: open(),
    71019: open(),
    71020: open(),
    71021: 'v', // 1 once the boss is dead
    71022: list(ItemBean), // what was dug up
    71023: 'v', // monsters left
    71026: 'v',
    71030: 'v', // somebody invites into this instance
    71031: open(),
    71032: open(),
    71034: open(),
    71038: { count: 'v', hasBuyCount: 'v' },
    71039: { count: 'v', hasBuyCount: 'v' },
    71043: list({ duplicateId: 'v', state: 'v', reliveTime: 'v' }),
    71045: { duplicateId: 'v', count: 'v' },
    71046: list({ duplicateId: 'v', count: 'v' }),
    71048: open(),
    71050: open(),
    71051: { bean: list({ duplicateId: arr('v'), leftChallengeCount: 'v' }), doubleList: arr('v') },
    71053: Reward,
    71056: { wave: 'v', rewardPlayerId: 'L', rewardPlayerName: 's', rewardCdTime: 'v', spawnMonsterTime: 'v' },
    71057: list({ rank: 'v', name: 's', score: 'v' }),
    71059: open(),
    71060: 'v', // start in seconds
    71061: { beans: list({ duplicateId: 'v', count: 'v', totalCount: 'v', time: 'v', nextAddTime: 'v' }), doubleDuplicate: 'b' },
    71063: open(),
    71064: { name: 's', unionName: 's' },
    71065: open(),
    71066: open(),
    71069: open(),
    71070: open(),
    71074: list(ItemBean),
    71075: open(),
    71077: { mapId: 'v', monsterId: 'v' },
    71078: list({
      mapId: 'v',
      monsterList: list({ monsterId: 'v', isDie: 'b', reliveTime: 'L', sweepCount: 'v', addTime: 'v', nextDoubleTime: arr('v') }),
    }),
    71080: list(ItemBean),
    71082: { time: 'v', mnum: 'v' },
    71084: null,
    71086: 'v', // above 0 when sweeping is allowed
    71100: { duplicateId: 'v', frees: arr('v') },
  },
  out: {
    2: ['v'], // enters an instance: its id
    3: [], // leaves it
    17: ['L', 'v'], // unique id of the instance, instance id
    24: ['v'], // monster id
    42: [],
    44: ['v'], // instance id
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
