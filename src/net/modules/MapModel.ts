import { CarriedBuff, Drop, GroundBuff, MapEvent, Monster, Npc, Pet, Role, Slave, WornLook } from '../beans';
import { defineModel, open } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

const place = rec({ lid: 'L', x: 'v', y: 'v' });
/** A boss and whose it is. */
const Owner = rec({
  bossId: 'L',
  lid: 'L',
  name: 's',
  sex: 'v',
  unionId: 'L',
  unionName: 's',
  minsterIsDead: 'b',
  x: 'v',
  y: 'v',
  allianceName: 's',
});

/** A server in the war of alliances, and its strongest player. */
const Ally = rec({ sid: 'v', serverName: 's', firstName: 's' });

/** The map: who comes, changes and goes, and what is told about the place. All messages of the zone and the requests 12 to 69 and 120 are ours. */
export const MapModel = defineModel('MapModel', 67, {
  in: {
    67001: {
      addPlayers: list(Role),
      exitIdList: arr('L'),
      addItems: list(Drop),
      addNpcs: list(Npc),
      addSlaves: list(Slave),
      addMonsters: list(Monster),
      addPets: list(Pet),
      addEvents: list(MapEvent),
      addBuffers: list(GroundBuff),
    },
    67002: Role, // a player comes into view
    67003: Monster, // a monster, also one that has come back to life
    67004: Npc, // `nid`: its row of `npc`; `mapNpcId`: of `mapnpc`, by which tasks name it; who has none (0) can't be spoken to
    67005: GroundBuff,
    67006: Pet,
    67008: 'L', // who leaves the view
    67009: place, // where the own character stands, in pixels
    67010: { mid: 'v' }, // the map on which the role is from now on
    67011: { ...place, moveBack: 'v' }, // somebody is put elsewhere on the map; `moveBack` 1 refuses a step
    67013: MapEvent,
    67014: { ...place, hp: 'L', mp: 'L', inner: 'L' }, // stands up again
    67015: Drop, // something lies on the ground; `dropTime` in seconds
    67016: { lid: 'L', equip: opt(WornLook) }, // what somebody wears in a slot now
    67017: open(),
    67018: { mid: 'v' }, // the same as 67010
    67019: open(),
    67020: open(),
    67021: open(),
    67022: Owner,
    67023: { lid: 'L', wing: 'v' },
    67024: { lid: 'L', unionId: 'L', unionName: 's', unionPosition: 'v' }, // to which guild somebody in view belongs; `unionPosition` is his rank
    // the own character is dead; again to who comes back dead
    67026: {
      dieCount: 'v',
      killerConfigId: 'v',
      killerName: 's',
      autoReliveTime: 'v', // in ms; then the zone revives it by itself, with 67014. At 0 ordinary maps offer the player nothing
      leftFreeReliveCount: 'v',
      currentDieCount: 'v',
    },
    67027: { lid: 'L', fashionType: 'v', fashionId: 'v' },
    67028: { lid: 'L', junxianLevel: 'v', roleType: 'v' },
    67030: 'v', // attack mode: 0 peace, 1 team, 2 guild, 3 good against evil, 4 everybody, 5 alliance
    // 1 most life, 2 life, 3 most mana, 4 mana, 5 level, 6 career of somebody in view
    67032: { lid: 'L', updateList: list({ updateType: 'v', value: 'L' }) },
    67033: open(),
    67034: open(),
    67036: open(),
    67037: open(),
    67038: { lid: 'L', allianceId: 'L', allianceGroup: 'v' },
    67039: { carGridX: 'v', carGridY: 'v', emsMove: 'v' }, // the own cart
    67040: list({ ...place, mid: 'v', nextReliveTime: 'v' }), // tombs
    67042: 'v', // what ended: 2 the search of a corpse
    67043: { lid: 'L', time: 'v' }, // who gathers, and for how many ms
    67045: { mapId: 'v', x: 'v', y: 'v' },
    67048: 'L', // when it may dig again
    67049: { lid: 'L', chuanShuo: Role.chuanShuoBean },
    67050: { state: 'v', endTime: 'v' },
    67051: 'v', // relics left
    67052: { monsters: list({ configId: 'v', uniqueId: 'L', name: 's' }) },
    67055: { casterId: 'L', targetId: 'L', hurtType: 'v', param: 'L', piaozi: 'v' },
    67056: null,
    67057: { skillId: 'v', level: 'v' },
    67058: { rId: 'L', sex: 'v', canRole: 'v' },
    67059: { lid: 'L', state: 'v', assistTargetId: 'L' },
    67061: open(),
    67062: Drop,
    67063: { lid: 'L', invisible: 'b' },
    67064: { lid: 'L', time: 'v', leftCount: 'v' },
    67065: 'v', // crystals left to dig
    67066: { lid: 'L', state: 'v' },
    67068: { rid: 'L', curNum: 'v', isGray: 'b' },
    67070: arr('L'), // drops that fly to the bag as they go
    67071: { lid: 'L', recoverLeftTime: 'v' },
    67072: { lid: 'L', canSearchCorpse: 'b' },
    67073: Slave,
    67075: list({ monsterId: 'v', reliveTime: 'v' }),
    67076: open(),
    67077: { rid: 'L', isShowFaShen: 'v' },
    67078: { rid: 'L', type: 'v', fashenId: 'v' },
    67079: { rid: 'L', model: 'v' },
    67080: { rid: 'L', state: 'v', huaShenLevel: 'v' },
    67081: { lid: 'L', horseState: 'v', horseType: 'v' },
    67083: { x: 'v', y: 'v' },
    67085: 'v', // when it may teleport again, in seconds
    67087: 'v', // map id
    67088: { mnum: 'v', pnum: 'v' }, // monsters and players on the map
    67090: null,
    67091: { YuanBaoCount: 'L', DUDCount: 'L' },
    67092: open(),
    67093: arr('v'), // instances with a challenge under way
    67094: list(Owner),
    67095: list(CarriedBuff),
    67096: { mapId: 'v', unionId: 'L' },
    67097: 'v',
    67098: list({ mapId: 'v', monsterId: 'v', unionName: 's', name: 's' }),
    67100: { rid: 'L', model: 'v' },
    67101: { rid: 'L', value: 'L' },
    67102: list({ cfgId: 'v', ownerId: 'L', name: 's', unionName: 's' }),
    67103: { count: 'v', beans: list({ mapId: 'v', name: 's' }) },
    67105: { group: 'v', selfScore: 'v', otherScore: 'v', selfs: list(Ally), others: list(Ally) },
    67106: open(),
    67107: { duplicateIds: arr('v'), otherDupIds: arr('v'), free: 'v', dupIds: arr('v'), count: 'v' },
    67110: { ownerId: 'L', ownerName: 's', ownerGroup: 'v', num1: 'v', num2: 'v' },
    67111: list({ duplicateId: 'v', num1: 'v', num2: 'v' }),
    67113: { dupId: 'v', beans: list({ sid: 'v', name: 's', group: 'v' }) },
    67115: 'v', // hundredths of a percent
    67117: null,
    67118: 'L',
    67119: { deliverId: 'v', x: 'v', y: 'v' }, // where the treasure map leads that was used; sent again at each login until that was dug up
    67202: list({ monsterId: 'v', count: 'v' }),
    67203: list({ callId: 'L', mid: 'v', bossId: 'L', x: 'v', y: 'v' }), // the dragons on the map; `callId`: 0 for those that nobody has called
    67207: list({ time: 'L', pos: 's', callName: 's', killName: 's' }),
  },
  out: {
    12: [], // has the map, and wants to know who stands there
    29: ['v'], // attack mode
    35: ['L'], // entity id of a boss
    41: ['v', 'L'], // kind, entity id
    46: ['L', 'v'], // throws something away for good: lid, count
    47: [],
    54: [],
    69: [arr('L')], // drops to pick up
    74: ['v'], // map config id
    82: [],
    84: ['v', 'v'], // cell x, cell y
    86: [],
    89: ['L'], // entity id of the boss to summon
    99: ['v'], // map id
    104: [],
    108: ['v', 'v'], // alliance battle map config id, 1
    109: ['v'],
    112: [],
    114: [],
    116: ['v'], // alliance battle map config id
    120: ['v'], // stands up again, 1 here for its price, 0 where the map begins
    204: [],
    205: ['v'], // item id
    206: [],
  },
});
