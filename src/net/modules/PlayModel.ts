import { ItemBean, Reward } from '../beans';
import { defineModel, open } from '../defineModel';
import { arr, list } from '../schema';

/** Map plays: bosses, their revival and reminders, and events on maps of their own. All messages of the zone and the requests 3 to 32 and 39 are ours. */
export const PlayModel = defineModel('PlayModel', 73, {
  in: {
    73001: Reward,
    73007: open(),
    73008: open(),
    73010: {
      mapType: 'v',
      stateList: list({
        mapId: 'v',
        reliveTime: 'L',
        reliveFixTime: 'L',
        num: 'v',
        enterCount: 'v',
        totalCount: 'v',
        forgeryId: 'v',
        ownerDropCount: 'v',
        totalOwnerDropCount: 'v',
        ownerDropNextAddTime: 'v',
        isActive: 'v',
        addCount: 'v',
        leftEnterBuyCount: 'v',
        helperDropCount: 'v',
        totalHelperDropCount: 'v',
        helperDropNextAddTime: 'v',
        leftOwnerDropBuyCount: 'v',
        hp: 'L',
        totalHp: 'L',
        ownerName: 's',
        lastOwnerName: 's',
        selectState: 'v',
        isDoubleChallenge: 'v',
        nextAddTime: 'v',
      }),
    },
    73012: open(),
    73013: list({ globalId: 'v', useNum: 'v' }),
    73015: { mapId: 'v', selectState: 'v' },
    73016: { mapId: 'v', mid: 'v' },
    73018: { killerId: 'L', playerName: 's', killName: 's' },
    73019: 'v',
    73021: { mapType: 'v', count: 'v', totalCount: 'v' },
    73022: { mapId: 'v', mid: 'v', name: 's' },
    73025: { mapId: 'v', hp: 'L', totalHp: 'L' },
    73026: null,
    73028: { mapId: 'v', isDoubleChallenge: 'v' },
    73029: open(),
    73031: list({ rank: 'v', name: 's', hurt: 'L' }),
    73033: list({ monsterId: 'v', state: 'v' }),
    73034: { mapId: 'v', monsterId: 'v' },
    73038: { mapId: 'v', mid: 'v', name: 's' },
    73040: { endTime: 'v' },
    73041: { goldCount: 'v', yuanBaoCount: 'v' },
    73042: 'v', // seconds left
    73043: { mapId: 'v', timeStamp: 'v' },
    73044: open(),
    73045: open(),
    73046: { type1: 'v', itemList1: list(ItemBean), type2: 'v', itemList2: list(ItemBean) },
    73047: { flushTime: 'v', ciyuanMonsters: list({ monsterId: 'v', state: 'v' }) },
    73048: { monsterId: 'v', state: 'v' },
    73050: list({ serverId: 'v', firstAttackRoleName: 's', pointX: 'v', pointY: 'v' }),
    73052: arr('v'), // groups with the double reward on
    73055: open(),
    73056: {
      mapType: 'v',
      bossList: list({
        mapId: 'v',
        ownerDropCount: 'v',
        totalOwnerDropCount: 'v',
        ownerDropNextAddTime: 'v',
        bossStateList: list({ monsterId: 'v', reliveTime: 'v' }),
      }),
    },
    73057: arr('v'),
    73060: { point: 'v', nextTime: 'v' },
  },
  out: {
    3: ['v'],
    9: ['v'], // map type
    14: ['v', 'v'], // play id, 0 or 1
    20: ['v', 'v'], // 1 to enter or 2 to own, play id
    24: [],
    32: ['v', 'v'], // monster id, 0 or 1
    36: [],
    39: ['v'], // buys an inspiration: 1 for gold, 2 for diamonds
    49: [],
    51: ['v'], // group id
    58: ['v'], // play id
    59: [],
  },
});
