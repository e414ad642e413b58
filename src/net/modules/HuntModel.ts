import { Extra, ItemBean } from '../beans';
import { defineModel, open } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

const Found = rec({ id: 'v', itemId: 'v', name: 's' });
const Special = rec({ treasureId: 'v', count: 'v' });
/** What a draw brought. */
const Draw = rec({ huntCount: 'v', item: list(ItemBean), activityId: 'v', count: 'v', otherItem: list(ItemBean) });

/** Treasure hunts: draws, their records and the warehouses. All messages of the zone and the requests 2 to 18 are ours. */
export const HuntModel = defineModel('HuntModel', 11, {
  in: {
    11003: Draw,
    11005: { warehouseType: 'v', item: list({ ...ItemBean, bestAttBean: opt(Extra), jiPinBean: opt(Extra), uniqueId: 'L' }) },
    11007: {
      huntCount: 'v',
      records: list(Found),
      record: list(Found),
      equipHuntExtInfo: opt({ drawRecord: list(Found), weekHuntCount: 'v' }),
    },
    11010: opt(list({ index: 'v', itemId: 'v' })),
    11012: Draw,
    11014: { huntCount: 'v' },
    11016: list(Found),
    11017: open(),
    11025: { ...Draw, todayCount: 'v', summaryCount: 'v', specialList: list(Special) },
    11026: { huntCount: 'v', todayCount: 'v', summaryCount: 'v', specialList: list(Special) },
    11027: list(Found),
    11031: { cutCount: 'v', drawRecord: arr('v') },
    11035: { itemId: 'L', item: list(ItemBean), itemList: list({ cfgId: 'v', count: 'v', hasTake: 'b' }) },
  },
  out: {
    2: ['v', 'v'], // 1, count
    4: ['v'], // warehouse
    6: ['v', 'L', 'v', 'v', 'v'], // warehouse, lid, item id, count, 1 to take everything
    11: ['v', 'v'], // activity id, count
    13: ['v'], // activity id
    18: ['v'], // activity id
    30: [],
    32: ['v'], // reward id
    33: ['v', 'v', 'v'],
    34: ['v'], // activity id
    36: ['L'], // item id
    37: ['v', 'v'], // activity id, kind
    38: ['v', 'v', 'v'], // activity id, count, hunt type
  },
});
