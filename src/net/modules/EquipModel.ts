import { AwakeGroup, ChangedWorn, FullWorn, Rune, Worn } from '../beans';
import { defineModel, open } from '../defineModel';
import { arr, type Fields, list, opt, rec } from '../schema';

const power = rec({ fightPower: 'v' });
/** A slot with the item that it holds now, or with none. */
const change = <const F extends Fields>(item: F) => list({ equipIndex: 'v', changeEquip: opt(item) });
const Sword = rec({ ...Worn, fuwenList: list(Rune), zhuLingLevel: 'v' });
const Star = rec({ ...Worn, fuwenList: list(Rune) });
const Pendant = rec({ ...Worn, improveLevel: 'v', soulUp: 'v' });

/** What the character wears: the main set and the many sets of their own. All messages of the zone and request 17 are ours. */
export const EquipModel = defineModel('EquipModel', 13, {
  in: {
    13001: { ...power, equipList: list(FullWorn) }, // all that is worn
    13005: { ...power, equipChange: change(ChangedWorn) }, // what is worn in some slots now; no record for an empty one
    13015: { itemId: 'v', armId: 'v' },
    13019: 'v',
    13020: { ...power, equipList: list(Pendant) },
    13021: { ...power, equipChange: change(Pendant) },
    13023: { type: 'v', equipChange: change(ChangedWorn) },
    13024: { ...power, equipList: list(FullWorn) },
    13026: open(),
    13028: open(),
    13029: open(),
    13030: open(),
    13032: open(),
    13034: open(),
    13036: open(),
    13037: { ...power, equipChange: change(FullWorn) },
    13038: { ...power, equipList: list(FullWorn) },
    13039: open(),
    13040: { ...power, equipChange: change(FullWorn) },
    13041: { ...power, equipList: list(FullWorn) },
    13043: arr('v'), // active pieces of the soul vessel
    13045: list({ type: 'v', level: 'v' }),
    13046: { index: 'v', level: 'v' },
    13047: { equipChange: change(ChangedWorn) },
    13048: { equipList: list(FullWorn) },
    13049: { equipChange: change(Worn) },
    13050: { equipList: list(Worn) },
    13051: { equipChange: change(Worn) },
    13052: { equipList: list(Worn) },
    13053: list({ cfgId: 'v', equipId: arr('v'), hasReward: 'b' }),
    13055: { subType: 'v', groupList: list(AwakeGroup) },
    13056: { equipChange: change(Worn) },
    13057: { equipList: list(Worn) },
    13059: list({ subType: 'v', beanList: list(AwakeGroup) }),
    13060: { gujianChange: change(Sword) },
    13061: { equipList: list(Sword) },
    13065: { group: arr('v'), canUse: arr('v') },
    13066: { group: 'v', xingChange: change(Star) },
    13067: list({ group: 'v', equips: list(Star) }),
    13069: { ...power, equipChange: change(ChangedWorn) },
    13070: { equipList: list(FullWorn) },
    13072: list({ key: 'v', value: 'v' }),
    13073: { equipList: list(FullWorn) }, // the ruler's set
    13074: { equipChange: change(ChangedWorn) },
    13100: list({ lid: 'L', type: 'v' }),
  },
  out: {
    3: ['v'], // takes off what is worn: slot
    17: ['v', 'L', 'b'], // puts on a piece: slot, lid, whether it inherits what the worn item has
    42: ['v'],
    44: ['v'], // type
    54: ['v'], // id
    58: ['v'],
    62: ['v', 'L', 'v'], // slot, lid, group
    63: ['v', 'v'], // slot index, group
    64: ['v'], // group
    68: ['v'], // slot index
    71: ['v'], // slot index
    101: ['v', 'L'], // slot index, lid
  },
});
