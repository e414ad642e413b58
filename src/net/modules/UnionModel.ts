import { Item, ItemBean, PlatformVipBean } from '../beans';
import { defineModel, open } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** A guild in the list of guilds. */
const Union = rec({
  unionId: 'L',
  unionName: 's',
  unionLevel: 'v',
  leaderName: 's',
  unionNum: 'v',
  augmentCount: 'v',
  enterLevel: 'v',
  autoEnter: 'v',
  applyState: 'v',
  bean: opt(PlatformVipBean),
  extraBean: opt(PlatformVipBean),
});

/** Who belongs to the own guild. */
const Member = rec({ id: 'L', memberName: 's', memberLevel: 'v', career: 'v', position: 'v', offlineTime: 'L' });
const Applicant = rec({ id: 'L', name: 's', level: 'v', career: 'v', power: 'L' });
const Beast = rec({ monsterId: 'v', state: 'v', process: 'v' });

/** Somebody who asks for help. */
const Help = rec({
  recordId: 'L',
  seekerId: 'L',
  seekerName: 's',
  seekerLv: 'v',
  assistType: 'v',
  assistMapId: 'v',
  assistMonsterId: 'v',
  x: 'v',
  y: 'v',
  endTime: 'v',
  uniqueMid: 'L',
  goldWashAssistInfo: opt({ robberName: 's' }),
});
const Helped = rec({ assistType: 'v', AlreadyCount: 'v' });

/** Guilds: members, beasts, help, wars and the quiz. All messages of the zone and the requests 1 to 132 are ours, except 128. */
export const UnionModel = defineModel('UnionModel', 23, {
  in: {
    23002: { unionId: 'L', applyState: 'v' }, // what became of asking to join: `applyState` 2 waits for an answer, 1 may ask
    23003: { type: 'v', unionInfo: list(Union) }, // answers 23002: all guilds; `autoEnter` 1 lets everybody in from the level `enterLevel` on
    // the own guild; who has none gets no `unionInfo`
    23005: {
      unionInfo: opt({
        unionId: 'L',
        unionName: 's',
        unionLevel: 'v',
        leaderName: 's',
        unionGold: 'v',
        unionNum: 'v',
        announcement: 's',
        assistCompetence: 'v', // who may call for help: 0 nobody, 1 ranks 4 and 5, 2 everybody
      }),
      memberList: list(Member), // `offlineTime` in seconds, 0 for who is here
      logList: list({ announceId: 'v', operate: 's', target: 's', newPosition: 's', recordTime: 'v' }), // what has happened: `announceId` 122 `operate` has joined, 123 has left, 125 `target` has the rank `newPosition` now
      settingList: list({ key: 'v', value: 'v', extraParam: 'v' }), // `key` 1: with `value` 1 everybody can join from a level on, `extraParam` is 10,000 times that level
      contribution: 'v', // what the player can spend in the guild's shop
      contributionHistory: 'L', // all that he has ever earned
      leftItemDonateCount: 'v',
    },
    23012: list(Applicant), // for ranks 4 and 5: all who ask to join
    23013: null, // the player has joined a guild
    23015: null, // the player has left his guild
    23016: 's', // the notice of the guild
    23017: { id: 'L', position: 'v' }, // a member has another rank
    23021: list({ id: 'v', count: 'v' }),
    23024: { key: 'v', value: 'v', extraParam: 'v' }, // a setting of the guild has changed, as in 23005
    23025: open(),
    23026: 'v', // applicants that wait
    23028: list(Beast),
    23030: open(),
    23031: 'v',
    23033: open(),
    23034: { leftItemDonateCount: 'v' }, // a new day: so often the player may still donate
    23038: open(),
    // the red packets of the guild; `todayCount` and `todayMoney` are what the player took today
    23040: {
      unionRedPackList: list({
        id: 'L',
        name: 's',
        message: 's',
        money: 'v',
        isGet: 'b',
        isNull: 'b',
        records: list({ name: 's', money: 'v' }),
      }),
      todayCount: 'v',
      todayMoney: 'v',
    },
    23043: open(),
    23047: open(),
    23052: { mapId: 'v', x: 'v', y: 'v', name: 's' },
    23053: list({ id: 'v', level: 'v' }), // totems
    23055: { id: 'v', level: 'v' },
    23057: { unionId: 'L', unionName: 's', name: 's' },
    23060: null, // the player was sent out of the guild
    23062: { itemList: list(Item) },
    23064: { itemList: list(Item), removedIdList: arr('L') },
    23066: { itemList: list(Item), removedIdList: arr('L') },
    23068: { itemList: list(Item), removedIdList: arr('L') },
    23070: list({ name: 's', itemId: 'v', count: 'v', type: 'v', time: 'v' }),
    23071: 'v', // until when the role can't join a guild, in seconds
    23074: Beast,
    23076: Beast,
    23077: open(),
    23079: open(),
    23087: { infos: list(Help), renownList: list(Helped) }, // all calls for help; `renownList`: how often the player has helped, by kind
    23089: { seekerId: 'L', seekerName: 's', recordId: 'L', assistType: 'v', renownList: list(Helped) },
    23091: { type: 'v', infos: opt(Help) },
    23108: { itemBean: list(ItemBean) },
    23109: list({ rid: 'L', name: 's' }),
    23110: opt(Help),
    /** The quiz: `end` in seconds, the own answer from 1, and the right one once the time is over. Without a question it has ended. */
    23111: { question: 'v', round: 'v', rounds: 'v', end: 'v', score: 'v', answer: 'v', right: 'v' },
    23113: 'b',
    23114: list({ rank: 'v', name: 's', score: 'v' }),
    23115: arr('v'), // the maps that the guild holds
    23117: open(),
    23122: list({ unionId: 'L', unionName: 's', type: 'v' }), // who asks for an alliance
    23124: 'v', // dishes that right answers have brought to the guild's table
    23125: { warList: list({ unionId: 'L', time: 'L' }), allianceList: list({ unionId: 'L', time: 'L' }) },
    23127: list(Union),
    23129: 'v',
    23131: 'v', // monster id of the beast
  },
  out: {
    1: ['L'], // asks to join: guild id
    2: [], // all guilds
    4: ['s', 'v', 'b', 'v'], // founds a guild: name, 1, whether everybody may join, level limit
    6: ['s'], // notice
    7: ['L', 'v'], // gives a member another rank: role id, rank
    8: [], // leaves the guild
    10: [], // asks for 23005
    11: [], // who asks to join
    14: ['L', 'b'], // lets somebody in, or not
    18: ['v', 'v'], // donates: row of `unionContribution`, how often
    19: [], // buys room for more members
    20: ['v'], // who may call for help: 0, 1 or 2
    24: ['v', 'v', 'v'], // a setting: key, value and parameter
    36: ['v', 's', 'v'], // amount, message, packets
    39: [],
    41: ['L'], // grabs from a red packet
    44: ['L', 'v'], // 1 declares war on a guild, 2 asks it for an alliance
    50: ['s'], // name
    72: [],
    73: ['v'], // monster id
    75: ['v'], // monster id
    85: ['v', 'v', 'v', 'L'], // kind, map id, monster id, entity id of the boss
    88: ['L'], // record id
    112: ['v'], // answers the quiz: from 1
    128: [],
    130: [arr('L')], // sends members away: their ids
    132: ['L', 'b'], // answers a guild that asks for an alliance
  },
});
