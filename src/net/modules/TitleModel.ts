import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

const Floor = rec({ curFloor: 'v', hasFloor: 'v' });

/** An appearance the role owns; it ends in seconds of server time, 0 never. */
const Title = rec({ titleId: 'v', level: 'v', timeout: 'v', attrFloor: opt(Floor) });

/** Titles and every other appearance: owned, worn and grown. All messages of the zone and the requests 2 to 20 are ours. */
export const TitleModel = defineModel('TitleModel', 33, {
  in: {
    33001: {
      level: 'v',
      roleName: 's',
      firstRoleLevel: 'v',
      sex: 'v',
      equipmentList: arr('v'),
      fashionCloth: 'v',
      fashionWeapon: 'v',
      petFashion: 'v',
    },
    33003: Title,
    33004: 'v', // title id
    33005: list({ titleList: list(Title) }),
    33007: { titleId: 'v' },
    33009: 'v', // title id
    33012: { titleId: 'v', level: 'v' },
    33014: 'v', // level of the title slots
    33016: list({ titleId: 'v', index: 'v' }),
    33017: 'v', // special slots
    33022: list({ titleId: 'v', level: 'v' }),
    33025: list({ titleId: 'v', level: 'v' }),
    33027: { titleId: 'v', attrFloor: opt(Floor) },
    33030: list({ titleId: 'v', totalTime: 'v' }),
    33031: { titleId: 'v', roleName: 's' },
    33032: list({ titleId: 'v', level: 'v' }),
  },
  out: {
    2: [],
    6: ['v'], // title id
    8: ['v'], // title id
    15: ['v', 'v'], // old slot, new slot
    18: ['v'], // title id
    20: ['v', 'v'], // slot, title id
    21: ['v'], // title id
    24: ['v'], // title id
    26: ['v', 'v'], // mount type, action
    28: ['v'], // title id
    29: ['v'], // title id
    33: ['v'], // title id
  },
});
