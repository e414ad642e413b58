import { defineModel, open } from './defineModel';

export const EquipModel = defineModel('EquipModel', 13, {
  in: {
    13001: open(),
    13005: open(),
    13015: open(),
    13019: open(),
    13020: open(),
    13021: open(),
    13023: open(),
    13024: open(),
    13026: open(),
    13028: open(),
    13029: open(),
    13030: open(),
    13032: open(),
    13034: open(),
    13036: open(),
    13037: open(),
    13038: open(),
    13039: open(),
    13040: open(),
    13041: open(),
    13043: open(),
    13045: open(),
    13046: open(),
    13047: open(),
    13048: open(),
    13049: open(),
    13050: open(),
    13051: open(),
    13052: open(),
    13053: open(),
    13055: open(),
    13056: open(),
    13057: open(),
    13059: open(),
    13060: open(),
    13061: open(),
    13065: open(),
    13066: open(),
    13067: open(),
    13069: open(),
    13070: open(),
    13072: open(),
    13100: open(),
  },
  out: {
    3: ['v'], // slot
    17: open(),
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
