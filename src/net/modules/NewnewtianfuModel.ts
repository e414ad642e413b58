import { defineModel } from '../defineModel';
import { arr, list, opt } from '../schema';

/** Talent trees. */
export const NewnewtianfuModel = defineModel('NewnewtianfuModel', 323, {
  in: {
    323002: { remainCount: 'v', mainPanel: 'v', tianfuBean: opt({ mainPanel: 'v', subPanel: 'v', group: 'v', level: 'v' }) },
    323004: {
      panelBeans: list({ mainPanel: 'v', beanlist: list({ mainPanel: 'v', subPanel: 'v', group: 'v', level: 'v' }), remainCount: 'v' }),
      effectCls: 'v',
      activeItemId: 'v',
    },
    323006: list({ mainPanel: 'v', remainCount: 'v' }),
    323008: 'v',
  },
  out: {
    1: ['v', 'v'], // class, group
    3: ['v'], // class
    5: ['v', arr('v')], // class, main panels
    7: ['v'], // class
  },
});
