import { FromBean, Item, ItemBean, ItemLongBean } from '../beans';
import { defineModel, open } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

const space = rec({ emptyGridCount: 'v', maxGridCount: 'v' });
const Inscription = rec({ lid: 'L', mingWenId: 'v', count: 'v', gridIndex: 'v', time: 'v', bind: 'y', fromBean: opt(FromBean) });
/** An entry of the bags of their own: runes, hero cards, antiques. */
const Stack = rec({ lid: 'L', itemId: 'v', count: 'v', gridIndex: 'v', business: 'v' });

/** Items, currencies, the storage and the bags of their own. All messages of the zone and the requests 4 to 46 and 201 are ours. */
export const BagModel = defineModel('BagModel', 10, {
  in: {
    10002: { ...space, addGridCount: 'v', coinList: list(ItemLongBean), itemList: list(Item) }, // the whole bag; cells count from 0
    // new or changed entries, and those that are gone; `action` says why: 1 usually, 422 tells the player nothing
    10003: { action: 'v', coinList: list(ItemLongBean), itemList: list(Item), removedIdList: arr('L') },
    10005: 'v', // item id
    10008: { ...space, addGridCount: 'v' }, // the bag has another size
    10009: open(),
    10010: { mingWenList: list(Inscription), removedIdList: arr('L') },
    10011: { mingWenList: list(Inscription) },
    10012: list({ globalId: 'v', useNum: 'v' }),
    10015: { itemId: 'v', rewardList: list(ItemBean) },
    10018: open(),
    10019: open(),
    10022: { maxGridCount: 'v', emptyGridCount: 'v', itemList: list(Item) }, // the warehouse
    10023: { itemList: list(Item), removedIdList: arr('L') }, // new or changed entries of the warehouse, and those that are gone
    10027: 'v', // cells of the storage
    10030: { rid: 'L', itemList: list(Item) }, // what one side of a trade offers
    10031: 'v', // id of the item that is missing
    10032: open(),
    10037: list({ equipLevelId: 'v', state: 'b', itemIdList: arr('v') }),
    10038: { itemId: 'v', equipLevelId: 'v', state: 'b' },
    10040: 'v',
    10041: { announceId: 'v', cfgId: 'v', index: 'v', itemList: list(ItemBean) }, // what a random box held, and where the ring stops
    10042: { lid: 'L', goals: Item.goals },
    10044: open(),
    10045: open(),
    10047: { itemId: 'v', expiredTime: 'v' },
    10049: 'v',
    10050: 'v',
    10051: { lid: 'L', extraExp: Item.extraExp },
    10059: open(),
    10060: open(),
    10062: open(),
    10063: open(),
    10065: 'v', // the sum that 今日红包 shows, in yuan
    10067: list({ type: 'v', time: 'v' }),
    10068: { action: 'v', runewordList: list(Stack), removedIdList: arr('L') },
    10069: { ...space, runewordList: list(Stack) },
    10070: list({ itemId: 'v', itemLid: 'L', surplusCount: 'v', time: 'v' }),
    10072: ItemBean,
    10074: list(ItemBean),
    10075: { qunXiongList: list(Stack), removedIdList: arr('L') },
    10076: { ...space, qunXiongList: list(Stack) },
    10078: list({ itemId: 'v', itemCount: 'v' }),
    10084: { group: 'v', list: list(Stack), removedIdList: arr('L') },
    10085: { group: 'v', ...space, list: list(Stack) },
    10090: list({ itemId: 'v', expiredTime: 'v', type: 'v', quantity: 'v' }), // special items in use
    10091: list({ subtype: 'v', itemBean: list({ itemId: 'v', index: 'v' }) }), // what they add to the awakenings of a kind of piece
    10200: list({ pos: 'v', level: 'v' }),
    10202: { itemCount: 'v' }, // what a scratch card won
    10203: 'L',
  },
  out: {
    4: ['v', 'v', 'L', 'v'], // uses an item: count, item id, lid, what the player chose
    7: [arr('L'), 'v'], // recycles whole stacks for what column 12 of their items says: lids; who asked, 1 the game by itself, 2 a page of inscriptions, 4 the player
    21: [], // asks for the warehouse
    24: ['L', 'v', 'v'], // takes something out of the warehouse: lid, cell or -1 for any, count
    25: ['L', 'v', 'v'], // puts something into the warehouse: lid, cell or -1 for any, count
    29: ['L', 'v', 'v'], // lays something into an open trade: lid, item id, count; 0 takes it back
    33: ['L', 'v'], // moves something in the bag: lid, cell. What lies there takes its place
    34: [], // arranges the bag
    36: ['v', 'v', 'b'], // what may be recycled by itself: row of `huishou` or -1 for all; 0 for the whole row, or an item of it; on or off
    46: [],
    52: [],
    53: ['L', 'v'], // lid, cell
    61: [],
    64: [],
    66: ['v'], // buys so many cells for the warehouse
    71: ['v'], // currency item id
    73: ['v', 'v'], // item id, count
    26: [], // arranges the warehouse
    77: [],
    79: ['L'], // lid
    80: ['v'], // item id
    86: ['v'], // group
    201: [arr('L')], // lids
    202: [],
  },
});
